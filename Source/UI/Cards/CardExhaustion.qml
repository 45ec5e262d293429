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
            Move { target: exhaustion; property: "strength"; end: 0.4 }
        }
        AnimatorState {
            name: "Exhaust_Outro"
            Move { target: exhaustion; property: "strength"; from: 1; to: 0; end: 0.4 }
        }
    }
}
