import QtQuick
import Olvex.Platform
import Olvex.UI

// Softly darkens the screen behind a popup's window, and catches all touches beside the window. To close the popup with
// a tap there, handle `clicked`:
//
//     Shade { onClicked: popup.Close() }
//     PopupPanel { … }
//
// Its children appear together with the darkness.
BaseButton {
    default property alias content: darkness.data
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
        color: Style.shade
        ShadeLift {}
    }
    Animator {
        AnimatorState {
            Move { target: darkness; property: "opacity"; end: 0.15 }
        }
    }
}
