import QtQuick
import Olvex.Platform
import Olvex.UI

// A card that is out of breath: the colours fade, and sweat runs.
Rectangle {
    id: exhaustion

    readonly property alias animator: motion
    // From 0 to 1, fully out of breath.
    property real strength: 0

    visible: false
    color: "#b8283a55"
    opacity: strength

    Drawing {
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height * (0.04 + 0.1 * exhaustion.strength)
        width: parent.width * 0.46
        file: "Cards/fn-Exhaust"
    }
    Animator {
        id: motion
        AnimatorState {
            name: "Exhaust_Intro"
            Track {
                target: exhaustion
                property: "strength"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.4; value: 1.0 }
            }
        }
        AnimatorState {
            name: "Exhaust_Outro"
            Track {
                target: exhaustion
                property: "strength"
                TrackKey { at: 0; value: 1.0 }
                TrackKey { at: 0.4; value: 0.0 }
            }
        }
    }
}
