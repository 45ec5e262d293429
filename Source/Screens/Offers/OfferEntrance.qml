import QtQuick
import Olvex.Platform
import Olvex.UI

// The entrance of an offer: its figure grows and its price tag swings. If the offer has been extended as a last
// chance, the time that is left grows for a moment, too.
Animator {
    id: entrance

    property Item figure
    property Item price
    property Item time

    component Step: Move {
        target: entrance.figure; property: "scale"
        from: 0.82; end: 0.35; easing.type: Easing.OutBack
    }
    component Swing: Track {
        target: entrance.price
        property: "rotation"
        TrackKey { at: 0; value: 14.0 }
        TrackKey { at: 0.3; value: -12.0; easing.type: Easing.InOutSine }
        TrackKey { at: 0.55; value: 1.0; easing.type: Easing.InOutSine }
        TrackKey { at: 0.8; value: -4.0; easing.type: Easing.InOutSine }
    }

    AnimatorState {
        name: "Enter-Normal"
        Step {}
        Swing {}
    }
    AnimatorState {
        name: "Enter-LastChance"
        Step {}
        Swing {}
        Track {
            target: entrance.time
            property: "scale"
            TrackKey { at: 0; value: 1.0 }
            TrackKey { at: 0.4; value: 1.0 }
            TrackKey { at: 0.55; value: 1.2; easing.type: Easing.OutQuad }
            TrackKey { at: 0.8; value: 1.0; easing.type: Easing.OutBack }
        }
    }
}
