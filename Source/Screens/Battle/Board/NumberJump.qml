import QtQuick
import Olvex.Platform
import Olvex.Screens

// Animates a number of the board: the number jumps, and the change, such as "+2", rises beside it.
NumberFeedback {
    id: feedback

    property Item number
    property Item change
    // How high the change goes.
    property real peak: -90
    // The number is at its largest: now its text may change.
    signal updateDue

    component Jump: AnimatorState {
        next: "Rest"
        ClipEvent { at: 0.2; onReached: feedback.updateDue() }
        // The first change may come while the number is still appearing.
        Track { target: feedback.number; property: "opacity"; TrackKey { value: 1.0 } }
        Track {
            target: feedback.number
            property: "scale"
            TrackKey { at: 0; value: 1.0 }
            TrackKey { at: 0.2; value: 1.45; easing.type: Easing.OutCubic }
            TrackKey { at: 0.5; value: 1.0; easing.type: Easing.OutBack }
        }
        Track {
            target: feedback.change
            property: "opacity"
            TrackKey { at: 0; value: 0.0 }
            TrackKey { at: 0.12; value: 1.0 }
            TrackKey { at: 0.55; value: 1.0 }
            TrackKey { at: 0.8; value: 0.0 }
        }
        Move { target: feedback.change; property: "y"; from: feedback.peak + 90; to: feedback.peak; end: 0.8; easing.type: Easing.OutCubic }
    }

    AnimatorState { name: "Rest" }
    AnimatorState { name: "IntroStarted"; Track { target: feedback.number; property: "opacity"; TrackKey { at: 0; value: 0.0 } } }
    AnimatorState {
        name: "IntroFinished"
        next: "Rest"
        Move { target: feedback.number; property: "opacity"; end: 0.3 }
        Move { target: feedback.number; property: "scale"; from: 2; end: 0.35; easing.type: Easing.OutBack }
    }
    Jump { name: "More"; trigger: "Increase" }
    Jump { name: "Less"; trigger: "Decrease" }
}
