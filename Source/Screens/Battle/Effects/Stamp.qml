import QtQuick
import Olvex.Platform

// Shows a drawing that pops up, stays long enough to be understood, and rises away.
Item {
    id: stamp

    property alias file: picture.file
    property alias size: picture.width
    property real life: 0.4
    // How large it is at first: above 1 it hits from the front.
    property real from: 0.3
    property real turn: 0
    property real rise: 30
    property real lift: 0

    transform: Translate { y: -stamp.lift }

    EffectPicture { id: picture }
    Animator {
        AnimatorState {
            Track {
                target: stamp
                property: "scale"
                TrackKey { at: 0; value: stamp.from }
                TrackKey { at: 0.11; value: stamp.from > 1 ? 0.88 : 1.2; easing.type: Easing.OutQuad }
                TrackKey { at: 0.17; value: 1.0 }
            }
            Track {
                target: stamp
                property: "rotation"
                TrackKey { at: 0; value: stamp.turn }
                TrackKey { at: 0.14; value: 0.0; easing.type: Easing.OutQuad }
            }
            Track {
                target: stamp
                property: "opacity"
                TrackKey { at: stamp.life - 0.1; value: 1.0 }
                TrackKey { at: stamp.life; value: 0.0 }
            }
            Track {
                target: stamp
                property: "lift"
                TrackKey { at: 0.17; value: 0.0 }
                TrackKey { at: stamp.life; value: stamp.rise; easing.type: Easing.InQuad }
            }
        }
    }
}
