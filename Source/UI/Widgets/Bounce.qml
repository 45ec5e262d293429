import QtQuick
import Olvex.Platform
import Olvex.UI

// The movement of the ball on loading screens. All balls bounce in step, so the next screen can take over
// without a jump.
Item {
    id: bounce

    // From 0 on the ground to 1.
    property real lift: 0
    property real turn: 0

    Animator {
        AnimatorState {
            loops: true
            Track {
                target: bounce
                property: "lift"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.36; value: 1.0; easing.type: Easing.OutQuad }
                TrackKey { at: 0.72; value: 0.0; easing.type: Easing.InQuad }
            }
            Move { target: bounce; property: "turn"; to: 144; end: 0.72 }
        }
    }
    AnimationTimeSync {}
}
