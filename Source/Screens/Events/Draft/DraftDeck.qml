import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// All cards of the deck, over the rest of the screen.
DraftDeckView {
    id: view

    visible: false
    deckView: cards

    PopupWindow {
        id: window

        anchors.verticalCenterOffset: (Style.economyBarHeight - Style.tabBarHeight) / 2
        closesBeside: true
        width: parent.width - 2 * Style.space
        height: parent.height - Style.economyBarHeight - Style.tabBarHeight - 2 * Style.section

        Row {
            id: stats
            anchors { right: parent.right; rightMargin: Style.margin; top: parent.top; topMargin: Style.space }
            layoutDirection: Qt.RightToLeft
            spacing: Style.space
            Repeater {
                model: view.attributeCounts
                Row {
                    required property var modelData
                    required property int index
                    visible: modelData > 0
                    spacing: 8
                    RtlText {
                        anchors.verticalCenter: parent.verticalCenter
                        text: parent.modelData
                        color: Style.text
                        font { family: Style.titleFont; pixelSize: 50 }
                    }
                    AttributeIcon {
                        width: 64
                        attribute: parent.index
                    }
                }
            }
        }
        ScrollView {
            id: list
            anchors { left: parent.left; right: parent.right; top: stats.bottom; bottom: parent.bottom; margins: Style.space }
            horizontal: false
            clip: true

            DigitalCardCollectionView {
                id: cards
                width: list.width
                height: grid.height * grid.scale
                itemContent: grid
                itemFile: Qt.resolvedUrl("../UI/CardCell.qml")
                // Empty cells fill up an attribute's last row, because each attribute starts a new row.
                nullTemplate: Component {
                    DigitalCardItem {
                        width: 300
                        height: 420
                        Rectangle {
                            anchors { fill: parent; topMargin: 34 }
                            radius: 30
                            color: "transparent"
                            border { width: 2 * Style.hairline; color: Style.panelEdge }
                            opacity: 0.35
                        }
                    }
                }

                Grid {
                    id: grid
                    transformOrigin: Item.TopLeft
                    scale: parent.width / width
                    columns: 3
                    layoutDirection: Qt.RightToLeft
                    spacing: Style.gap
                }
            }
        }
        ListEdges { list: list; window: window }
    }
}
