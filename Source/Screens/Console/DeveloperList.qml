import QtQuick
import Olvex.UI

// A window with a plain list, for developers only.
Item {
    id: window

    property alias title: title.text
    readonly property Item rows: column

    anchors.fill: parent

    Shade {}
    PopupPanel {
        anchors.centerIn: parent
        width: parent.width - 2 * Style.margin
        height: Math.min(parent.height - 2 * Style.section, 1400)

        TitleText {
            id: title
            anchors { top: parent.top; topMargin: Style.space; horizontalCenter: parent.horizontalCenter }
        }
        ScrollView {
            id: list
            anchors { left: parent.left; right: parent.right; top: title.bottom; bottom: parent.bottom; margins: Style.margin }
            clip: true
            horizontal: false
            Column {
                id: column
                width: list.width
                spacing: Style.gap
            }
        }
        CloseButton { onClicked: window.parent.Close() }
    }
}
