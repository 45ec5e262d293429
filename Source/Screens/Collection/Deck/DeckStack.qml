import QtQuick
import Olvex.Screens
import Olvex.UI

// Cards of the deck that have something in common, which its icon and its colour tell.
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
