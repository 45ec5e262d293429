import QtQuick
import Olvex.UI

// Darkens the screen behind a popup and keeps the player's fingers off it. Where a tap beside the window closes the
// popup, this is its root button:
//
//     Shade { onClicked: popup.Close() }
//     PopupPanel { … }
BaseButton {
    anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
    width: Style.screen.width
    height: Style.screen.height
    pushScale: 1

    Rectangle {
        anchors.fill: parent
        color: Style.shade
    }
    ShadeLift {}
}
