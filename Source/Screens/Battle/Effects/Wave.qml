import QtQuick
import Olvex.Platform

// A ring that runs outwards.
Rectangle {
    id: wave

    property real life: 0.35

    x: -width / 2
    y: -height / 2
    width: 260
    height: width
    radius: width / 2
    color: "transparent"
    border.width: 14

    Animator {
        AnimatorState {
            Move { target: wave; property: "scale"; from: 0.25; end: wave.life; easing.type: Easing.OutCubic }
            Move {
                target: wave; property: "opacity"
                from: 0.95; to: 0; end: wave.life; easing.type: Easing.InQuad
            }
        }
    }
}
