import QtQuick
import Olvex.Platform

// How a window comes: the light behind it goes down, and it pops up.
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
