import QtQuick
import Olvex.Platform
import Olvex.UI

// Covers a window while the server has the word, and keeps the player's fingers off it.
Item {
    id: cover

    readonly property alias progress: progress

    opacity: 0

    PointerItem {
        // With the buttons that stick out.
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
                Track {
                    target: ball
                    property: "rotation"
                    TrackKey { at: 0; value: 0.0 }
                    TrackKey { at: 1.2; value: -360.0 }
                }
            }
        }
    }
    Animator {
        id: animator
        AnimatorState { name: "Idle" }
        AnimatorState {
            name: "Intro"
            Track {
                target: cover
                property: "opacity"
                TrackKey { at: 0; value: 0.1 }
                TrackKey { at: Style.quick / 1000; value: 1.0 }
            }
        }
        AnimatorState {
            name: "Outro"
            Track {
                target: cover
                property: "opacity"
                TrackKey { at: 0; value: 1.0 }
                TrackKey { at: Style.quick / 1000; value: 0.0 }
            }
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
