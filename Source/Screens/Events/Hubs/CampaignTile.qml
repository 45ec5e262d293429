import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A partner's campaign: its banner and name, and how long it runs.
PromotionItemUI {
    id: tile

    width: parent ? parent.width : 0
    height: 420
    pushScale: 0.97
    sound: Sounds.click

    TileEntrance {
        Plate {
            anchors.fill: parent
            radius: Style.largeRadius
            colors: Style.goldPlate
            pressed: tile.look === BaseButton.Pressed

            // The middle of the picture stands above the words.
            Banner { anchors { fill: parent; margins: 2 * Style.hairline; bottomMargin: 80 } radius: Style.largeRadius - 2 * Style.hairline; address: tile.banner }
            Rectangle {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 2 * Style.hairline }
                height: 110
                radius: Style.largeRadius - 2 * Style.hairline
                color: Qt.alpha(Style.well, 0.85)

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
