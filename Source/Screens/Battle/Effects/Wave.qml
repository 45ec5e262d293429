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
            Track {
                target: wave
                property: "scale"
                TrackKey { at: 0; value: 0.25 }
                TrackKey { at: wave.life; value: 1.0; easing.type: Easing.OutCubic }
            }
            Track {
                target: wave
                property: "opacity"
                TrackKey { at: 0; value: 0.95 }
                TrackKey { at: wave.life; value: 0.0; easing.type: Easing.InQuad }
            }
        }
    }
}
