import QtQuick
import Olvex.Platform
import Olvex.UI

// Animates how a player's row appears and disappears. Must be a child of the row's face.
Animator {
    id: motion

    component Slide: Move { target: motion.parent; property: "x" }
    component Fade: Move { target: motion.parent; property: "opacity" }

    AnimatorState { name: "Idle" }
    AnimatorState {
        name: "Enter"
        next: "Idle"
        Slide { from: 400; to: 0; end: 0.35; easing.type: Easing.OutBack }
        Fade { end: 0.2 }
    }
    // The friendship is over.
    AnimatorState {
        name: "Out"
        Slide { to: -600; end: 0.25; easing.type: Easing.InCubic }
        Fade { from: 1; to: 0; end: 0.25 }
    }
    // The request was accepted: the row grows and fades.
    AnimatorState {
        name: "Accept"
        Track {
            target: motion.parent
            property: "scale"
            TrackKey { value: 1.0 }
            TrackKey { at: 0.18; value: 1.06; easing.type: Easing.OutBack }
            TrackKey { at: 0.4; value: 1.12 }
        }
        Fade { from: 1; to: 0; start: 0.18; end: 0.4 }
    }
    // The request was declined: the row shrinks and fades.
    AnimatorState {
        name: "Reject"
        Move { target: motion.parent; property: "scale"; from: 1; to: 0.7; end: 0.22; easing.type: Easing.InCubic }
        Fade { from: 1; to: 0; end: 0.22 }
    }
}
