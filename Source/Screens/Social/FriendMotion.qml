import QtQuick
import Olvex.Platform
import Olvex.UI

// How a player's row comes and goes. It stands in the row's face.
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
    // Welcome: up and into the light.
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
    // No: it shrinks where it stands.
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
