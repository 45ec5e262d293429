import QtQuick
import Olvex.UI

// Darkens the screen behind a popup's window, and catches all touches beside the window. To close the popup with a
// tap there, handle `clicked`:
//
//     Shade { onClicked: popup.Close() }
//     PopupPanel { … }
BaseButton {
    // Doesn't darken the `EconomyBar`. That lies below the phone's camera, as the popup does.
    property bool belowEconomyBar: false

    anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
    width: Style.screen.width
    height: belowEconomyBar ? parent.height - Style.economyBarHeight : Style.screen.height
    pushScale: 1

    Rectangle {
        anchors.fill: parent
        color: Style.shade
    }
    ShadeLift {}
}
