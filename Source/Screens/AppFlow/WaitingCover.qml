import QtQuick
import Olvex.Platform
import Olvex.UI

// Covers a window while it waits for the server, and blocks all touches there.
Item {
    id: cover

    readonly property alias progress: progress

    opacity: 0

    PointerItem {
        // Also covers buttons that stick out of the window.
        anchors { fill: parent; margins: -Style.touchHeight }
        visible: cover.opacity > 0

        Rectangle {
            anchors { fill: parent; margins: Style.touchHeight }
            radius: Style.largeRadius
            color: Style.shade
        }
        Drawing {
            id: ball
            anchors.centerIn: parent
            file: "Ball"
            width: 1.5 * Style.iconSize
        }
        Animator {
            AnimatorState {
                loops: true
                Move { target: ball; property: "rotation"; to: -360; end: 1.2 }
            }
        }
    }
    Animator {
        id: animator
        AnimatorState { name: "Idle" }
        AnimatorState {
            name: "Intro"
            Move { target: cover; property: "opacity"; from: 0.1; end: Style.quick }
        }
        AnimatorState {
            name: "Outro"
            Move { target: cover; property: "opacity"; from: 1; to: 0; end: Style.quick }
        }
    }
    InProgressAnimationHandler {
        id: progress
        mainAnimator: animator
        introAnimation: "Intro"
        outroAnimation: "Outro"
        minDelay: 0.5
    }
}
