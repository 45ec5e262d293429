import QtQuick
import Olvex.Platform
import Olvex.UI

// How an option comes and goes: it is dealt from above, and either flies into the deck below or drops away. The
// option needs `drift` as its `transform`.
Animator {
    id: motion

    property Item option
    property int place
    readonly property real delay: 0.06 * place
    // Where the deck lies, as an offset from the option.
    property point target
    property bool leaves: false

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
        Move {
            target: drift; property: "y"
            from: -220; to: 0; start: motion.delay; end: motion.delay + 0.28; easing.type: Easing.OutBack
        }
        Track { target: drift; property: "x"; TrackKey { value: 0.0 } }
        Track { target: motion.option; property: "scale"; TrackKey { value: 1.0 } }
        Move { target: motion.option; property: "opacity"; start: motion.delay; end: motion.delay + 0.15 }
    }
    AnimatorState {
        name: "Taken"
        Move { target: drift; property: "y"; to: motion.target.y; end: 0.35; easing.type: Easing.InCubic }
        Move { target: drift; property: "x"; to: motion.target.x; end: 0.35 }
        Move {
            target: motion.option; property: "scale"
            from: 1; to: 0.15; end: 0.35; easing.type: Easing.InQuad
        }
        Move { target: motion.option; property: "opacity"; from: 1; to: 0; start: 0.28; end: 0.35 }
    }
    // The player has taken another option.
    AnimatorState {
        name: "Left"
        Move { target: drift; property: "y"; to: 260; end: 0.25; easing.type: Easing.InQuad }
        Move { target: motion.option; property: "opacity"; from: 1; to: 0; end: 0.25 }
    }

    readonly property Translate drift: Translate { id: drift }
}
