import QtQuick
import Olvex.Platform
import Olvex.UI

// Covers the menus, for instance during the login. When it appears, the floodlights go on.
Item {
    id: background

    anchors.fill: parent

    LoginScenery {
        anchors.fill: parent
    }
    Rectangle {
        id: dark
        anchors.fill: parent
        color: Style.night
    }

    Animator {
        AnimatorState {
            name: "Intro"
            next: "Idle"
            Track {
                target: dark
                property: "opacity"
                TrackKey { at: 0; value: 1.0 }
                TrackKey { at: 0.12; value: 0.5 }
                TrackKey { at: 0.2; value: 0.85 }
                TrackKey { at: 0.6; value: 0.0; easing.type: Easing.OutCubic }
            }
        }
        AnimatorState { name: "Idle" }
        AnimatorState {
            name: "Outro"
            trigger: "OutroBegin"
            Move {
                target: background; property: "opacity"
                from: 1; to: 0; end: Style.calm; easing.type: Easing.InCubic
            }
        }
    }
}
