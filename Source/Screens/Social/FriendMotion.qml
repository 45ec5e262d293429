import QtQuick
import Olvex.Platform
import Olvex.UI

// Animates how a player's row appears and disappears. Must be a child of the row's face.
Animator {
    id: motion

    component Slide: Track {
        target: motion.parent
        property: "x"
    }
    component Fade: Track {
        target: motion.parent
        property: "opacity"
    }
    component Grow: Track {
        target: motion.parent
        property: "scale"
    }

    AnimatorState { name: "Idle" }
    AnimatorState {
        name: "Enter"
        next: "Idle"
        Slide {
            TrackKey { value: 400.0 }
            TrackKey { at: 0.35; value: 0.0; easing.type: Easing.OutBack }
        }
        Fade {
            TrackKey { value: 0.0 }
            TrackKey { at: 0.2; value: 1.0 }
        }
    }
    // The friendship is over.
    AnimatorState {
        name: "Out"
        Slide {
            TrackKey { value: 0.0 }
            TrackKey { at: 0.25; value: -600.0; easing.type: Easing.InCubic }
        }
        Fade {
            TrackKey { value: 1.0 }
            TrackKey { at: 0.25; value: 0.0 }
        }
    }
    // The request was accepted: the row grows and fades.
    AnimatorState {
        name: "Accept"
        Grow {
            TrackKey { value: 1.0 }
            TrackKey { at: 0.18; value: 1.06; easing.type: Easing.OutBack }
            TrackKey { at: 0.4; value: 1.12 }
        }
        Fade {
            TrackKey { at: 0.18; value: 1.0 }
            TrackKey { at: 0.4; value: 0.0 }
        }
    }
    // The request was declined: the row shrinks and fades.
    AnimatorState {
        name: "Reject"
        Grow {
            TrackKey { value: 1.0 }
            TrackKey { at: 0.22; value: 0.7; easing.type: Easing.InCubic }
        }
        Fade {
            TrackKey { value: 1.0 }
            TrackKey { at: 0.22; value: 0.0 }
        }
    }
}
