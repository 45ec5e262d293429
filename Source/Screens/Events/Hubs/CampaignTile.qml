import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A partner's campaign: its banner and name, and how long it runs.
PromotionItemUI {
    id: tile

    width: parent ? parent.width : 0
    height: 440
    pushScale: 0.97
    sound: Sounds.click

    TileEntrance {
        Plate {
            anchors.fill: parent
            radius: Style.largeRadius
            colors: Style.goldPlate
            pressed: tile.look === BaseButton.Pressed

            Rectangle {
                id: ground
                anchors { fill: parent; margins: 2 * Style.hairline }
                radius: Style.largeRadius - 2 * Style.hairline
                color: Style.well
            }
            // The whole picture stands above the words.
            Banner { anchors { fill: ground; bottomMargin: words.height } radius: ground.radius; address: tile.banner }
            Item {
                id: words
                anchors { left: ground.left; right: ground.right; bottom: ground.bottom }
                height: 110

                RtlText {
                    anchors { right: parent.right; rightMargin: Style.margin; left: time.visible ? time.right : parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
                    horizontalAlignment: Text.AlignRight
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: Style.smallSize
                    text: tile.title
                    color: Style.goldLight
                    font { family: Style.titleFont; pixelSize: Style.buttonSize }
                }
                RtlText {
                    id: time
                    anchors { left: parent.left; leftMargin: Style.margin; verticalCenter: parent.verticalCenter }
                    visible: tile.hasEnd
                    text: tile.time
                    color: Style.text
                    font { family: Style.textFont; pixelSize: Style.smallSize }
                }
            }
        }
    }
}
