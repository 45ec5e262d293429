import QtQuick
import Olvex.Platform
import Olvex.UI

// Covers the screens on the way into the game.
Rectangle {
    id: background

    anchors.fill: parent
    gradient: Gradient {
        GradientStop { position: 0; color: Style.night }
        GradientStop { position: 0.55; color: Style.dusk }
        GradientStop { position: 1; color: Style.haze }
    }

    Animator {
        AnimatorState {
            name: "Intro"
            next: "Idle"
            Track {
                target: background
                property: "opacity"
                TrackKey { at: 0; value: 0 }
                TrackKey { at: Style.calm / 1000; value: 1; easing.type: Easing.OutCubic }
            }
        }
        AnimatorState { name: "Idle" }
        AnimatorState {
            name: "Outro"
            trigger: "OutroBegin"
            Track {
                target: background
                property: "opacity"
                TrackKey { at: 0; value: 1 }
                TrackKey { at: Style.calm / 1000; value: 0; easing.type: Easing.InCubic }
            }
        }
    }
}
