import QtQuick
import Olvex.Platform
import Olvex.UI

// Softly darkens the screen behind a popup's window, and catches all touches beside the window. To close the popup with
// a tap there, handle `clicked`:
//
//     Shade { onClicked: popup.Close() }
//     PopupPanel { … }
BaseButton {
    id: shade

    // Some screens need more darkness. With 1, nothing behind can be seen.
    property real night: 0
    // Doesn't darken the `EconomyBar`. That lies below the phone's camera, as the popup does.
    property bool belowEconomyBar: false
    readonly property bool isDark: darkness.opacity === 1

    x: parent ? (parent.width - width) / 2 : 0
    anchors.bottom: parent.bottom
    width: Style.screen.width
    height: belowEconomyBar ? parent.height - Style.economyBarHeight : Style.screen.height
    pushScale: 1
    // It isn't seen as a button. Only where no other button closes the popup, the keyboard has to reach it.
    activeFocusOnTab: false

    Rectangle {
        id: darkness
        anchors.fill: parent
        color: Qt.tint(Style.shade, Qt.alpha(Style.night, shade.night))
        ShadeLift {}
    }
    Animator {
        AnimatorState {
            Move { target: darkness; property: "opacity"; end: 0.15 }
        }
    }
}
