import QtQuick
import Olvex.Screens
import Olvex.UI

// A partner's campaign: its whole banner, its name, and how long it runs.
PromotionItemUI {
    id: tile

    width: parent ? parent.width : 0
    height: ground.anchors.margins * 2 + banner.height + words.height + plate.depth
    pushScale: 0.97
    sound: Sounds.click

    TileEntrance {
        // Fades as one picture, or the golden plate would shine through. The plate's shadow reaches beyond the tile.
        Item {
            id: picture
            width: tile.width
            height: tile.height + plate.depth
            layer.enabled: parent.opacity < 1
            layer.textureSize: Qt.size(Math.ceil(width * Style.sharpness), Math.ceil(height * Style.sharpness))
        }
        Plate {
            id: plate
            parent: picture
            width: tile.width
            height: tile.height
            depth: 36
            radius: Style.largeRadius
            colors: Style.goldPlate
            look: tile.look

            Rectangle {
                id: ground
                anchors { fill: parent; margins: 2 * Style.hairline }
                radius: Style.largeRadius - 2 * Style.hairline
                color: Style.well
            }
            Rays { anchors.centerIn: prize; width: 520; opacity: 0.5 }
            Drawing { id: prize; anchors.centerIn: banner; width: 220; file: "Economy/Trophy" }
            Banner {
                id: banner
                anchors { left: ground.left; right: ground.right; top: ground.top }
                height: 0.5625 * width
                radius: ground.radius
                address: tile.banner
            }
            Item {
                id: words
                anchors { left: ground.left; right: ground.right; bottom: ground.bottom }
                height: 110

                TitleLine {
                    anchors { right: parent.right; rightMargin: Style.margin; left: time.visible ? time.right : parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
                    horizontalAlignment: Text.AlignRight
                    hasShadow: false
                    text: tile.title
                    color: Style.goldLight
                    font.pixelSize: Style.buttonSize
                }
                ShortText {
                    id: time
                    anchors { left: parent.left; leftMargin: Style.margin; verticalCenter: parent.verticalCenter }
                    visible: tile.hasEnd
                    text: tile.time
                    font.pixelSize: Style.smallSize
                }
            }
        }
    }
}
