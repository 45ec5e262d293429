import QtQuick
import Olvex.Platform

// The animation that opens a window: it grows.
//
//     PopupEntrance { panel: panel }
Animator {
    id: entrance

    property Item panel

    AnimatorState {
        Move { target: entrance.panel; property: "scale"; from: 0.7; end: 0.28; easing.type: Easing.OutBack }
    }
}
