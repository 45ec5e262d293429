import QtQuick
import Olvex.Screens
import Olvex.UI

// The goalkeeper, or the deck's cards with the same attribute, below its icon.
DigitalCardCollectionView {
    id: stack

    property string picture
    property color color: Style.panelEdge

    width: parent.width
    height: column.height
    itemContent: column
    useObjectPooling: true
    itemFile: Qt.resolvedUrl("DeckStrip.qml")

    Column {
        id: column
        width: parent.width
        spacing: 6

        Item {
            width: parent.width
            height: 42
            Rectangle {
                anchors { left: parent.left; right: icon.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                height: Style.hairline
                color: stack.color
            }
            Drawing {
                id: icon
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                width: 42
                file: stack.picture
            }
        }
    }
}
