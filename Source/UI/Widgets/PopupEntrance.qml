import QtQuick
import Olvex.Platform

// The animation that opens a window: the screen behind it darkens, and the window grows.
//
//     PopupEntrance { shade: shade; panel: panel }
Animator {
    id: entrance

    property Item shade
    property Item panel

    AnimatorState {
        Move { target: entrance.shade; property: "opacity"; end: 0.15 }
        Move { target: entrance.panel; property: "scale"; from: 0.7; end: 0.28; easing.type: Easing.OutBack }
    }
}
