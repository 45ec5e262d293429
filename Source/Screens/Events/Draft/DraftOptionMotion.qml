import QtQuick
import Olvex.Platform
import Olvex.UI

// How an option comes and goes: it is dealt from above, and either flies into the deck below or drops away.
Animator {
    id: motion

    property Item option
    property int place
    // The way into the deck.
    property point target
    property bool leaves: false

    component Drift: Track { target: drift; property: "y" }
    component Fade: Track { target: motion.option; property: "opacity" }

    function deal() {
        leaves = false;
        Play("Dealt");
    }
    function leave(taken) {
        leaves = true;
        Play(taken ? "Taken" : "Left");
    }

    AnimatorState { name: "Waiting" }
    AnimatorState {
        name: "Dealt"
        Drift {
            TrackKey { at: 0; value: -220.0 }
            TrackKey { at: 0.06 * motion.place; value: -220.0 }
            TrackKey { at: 0.06 * motion.place + 0.28; value: 0.0; easing.type: Easing.OutBack }
        }
        Track { target: drift; property: "x"; TrackKey { value: 0.0 } }
        Track { target: motion.option; property: "scale"; TrackKey { value: 1.0 } }
        Fade {
            TrackKey { at: 0; value: 0.0 }
            TrackKey { at: 0.06 * motion.place; value: 0.0 }
            TrackKey { at: 0.06 * motion.place + 0.15; value: 1.0 }
        }
    }
    AnimatorState {
        name: "Taken"
        Drift {
            TrackKey { at: 0; value: 0.0 }
            TrackKey { at: 0.35; value: motion.target.y; easing.type: Easing.InCubic }
        }
        Track {
            target: drift
            property: "x"
            TrackKey { at: 0; value: 0.0 }
            TrackKey { at: 0.35; value: motion.target.x }
        }
        Track {
            target: motion.option
            property: "scale"
            TrackKey { at: 0; value: 1.0 }
            TrackKey { at: 0.35; value: 0.15; easing.type: Easing.InQuad }
        }
        Fade {
            TrackKey { at: 0.28; value: 1.0 }
            TrackKey { at: 0.35; value: 0.0 }
        }
    }
    AnimatorState {
        name: "Left"
        Drift {
            TrackKey { at: 0; value: 0.0 }
            TrackKey { at: 0.25; value: 260.0; easing.type: Easing.InQuad }
        }
        Fade {
            TrackKey { at: 0; value: 1.0 }
            TrackKey { at: 0.25; value: 0.0 }
        }
    }

    readonly property Translate drift: Translate { id: drift }
}
