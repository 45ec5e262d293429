import QtQuick
import Olvex.Platform

// Two arrows that rise once, left and right of a card. The parent's origin has to be the card's middle.
Item {
    id: arrows

    property color color

    component Arrow: EffectPicture { file: "Effects/Rise"; color: arrows.color; width: 74 }
    Arrow { x: -96 - width / 2 }
    Arrow { x: 96 - width / 2 }

    Animator {
        AnimatorState {
            Move { target: arrows; property: "y"; from: 80; to: -70; end: 0.42; easing.type: Easing.OutQuad }
            Track {
                target: arrows
                property: "opacity"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.08; value: 1.0 }
                TrackKey { at: 0.26; value: 1.0 }
                TrackKey { at: 0.42; value: 0.0 }
            }
        }
    }
}
