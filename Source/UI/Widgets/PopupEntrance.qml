import QtQuick
import Olvex.Platform

// How a window comes: the light behind it goes down, and it pops up.
//
//     PopupEntrance { shade: shade; panel: panel }
Animator {
    id: entrance

    property Item shade
    property Item panel

    AnimatorState {
        Track {
            target: entrance.shade
            property: "opacity"
            TrackKey { at: 0; value: 0.0 }
            TrackKey { at: 0.15; value: 1.0 }
        }
        Track {
            target: entrance.panel
            property: "scale"
            TrackKey { at: 0; value: 0.7 }
            TrackKey { at: 0.28; value: 1.0; easing.type: Easing.OutBack }
        }
    }
}
