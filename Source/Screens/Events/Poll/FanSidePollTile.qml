import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// The poll among the tiles of the show: both sides with their fans. The player's own side is lit.
FanSidePollItemView {
    id: tile

    signal tapped()

    component Side: Item {
        id: side
        property alias name: face.name
        property alias colors: face.colors
        property alias fans: count.text
        property int page
        readonly property bool isOther: sides.currentPage === 1 - page
        width: (parent.width - 90) / 2
        height: parent.height
        opacity: isOther ? 0.55 : 1
        FanFace { id: face; anchors { fill: parent; margins: Style.gap; bottomMargin: 76 } }
        ShortText {
            id: count
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: Style.gap; leftMargin: Style.gap; rightMargin: Style.gap }
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 24
            font.pixelSize: 38
        }
    }

    width: parent ? parent.width : 0
    height: 400
    sideSelector: sides

    BaseButton {
        id: button
        anchors.fill: parent
        pushScale: 0.97
        sound: Sounds.click
        onClicked: tile.tapped()

        TileEntrance {
            Plate {
                anchors.fill: parent
                radius: Style.largeRadius
                look: button.look

                Row {
                    anchors { fill: parent; margins: Style.gap }
                    spacing: 90
                    Side { page: 0; name: "hallenq"; colors: Style.redPlate; fans: tile.hallenqFans }
                    Side { page: 1; name: "zorvik"; colors: Style.greenPlate; fans: tile.zorvikFans }
                }
                // A star on the player's side, or the word "or" until the player has chosen.
                PageSelector {
                    id: sides
                    anchors.fill: parent
                    Item { objectName: "Hallenq"; anchors.fill: parent; Drawing { x: 0.25 * parent.width - width / 2; y: -Style.gap; width: 96; file: "Star" } }
                    Item { objectName: "Zorvik"; anchors.fill: parent; Drawing { x: 0.75 * parent.width - width / 2; y: -Style.gap; width: 96; file: "Star" } }
                    Item {
                        objectName: "None"
                        anchors.fill: parent
                        Rectangle {
                            anchors { centerIn: parent; verticalCenterOffset: -40 }
                            width: 120
                            height: width
                            radius: width / 2
                            color: Style.well
                            TitleText { anchors.centerIn: parent; TextTranslator { textId: "lbl_versus" } }
                        }
                    }
                }
            }
        }
    }
}
