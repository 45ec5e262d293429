import QtQuick
import Olvex.Platform

// Shows a drawing that pops up, stays long enough to be understood, and rises away.
Item {
    id: stamp

    property alias file: picture.file
    property alias size: picture.width
    // In seconds.
    property real life: 0.4
    // The scale at first. Above 1 the drawing shrinks, as if it were stamped onto the card.
    property real from: 0.3
    // The rotation at first, in degrees.
    property real turn: 0
    // How far it rises until it is gone.
    property real rise: 30
    // How far it has risen so far.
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
            Move {
                target: stamp; property: "rotation"
                from: stamp.turn; to: 0; end: 0.14; easing.type: Easing.OutQuad
            }
            Move {
                target: stamp; property: "opacity"
                from: 1; to: 0; start: stamp.life - 0.1; end: stamp.life
            }
            Move {
                target: stamp; property: "lift"
                to: stamp.rise; start: 0.17; end: stamp.life; easing.type: Easing.InQuad
            }
        }
    }
}
