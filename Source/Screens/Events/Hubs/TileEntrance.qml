import QtQuick
import Olvex.Platform
import Olvex.UI

// What is seen of a tile in a hub: it comes in when its turn has come, and leaves with the others.
Item {
    id: tile

    default property alias content: visual.data

    anchors.fill: parent

    UiDelayedVisualReveal { visualRoot: visual }
    Item {
        id: visual
        width: tile.width
        height: tile.height

        Animator {
            AnimatorState {
                Track { target: visual; property: "opacity"; TrackKey { value: 0.0 } TrackKey { at: 0.2; value: 1.0 } }
                Track { target: visual; property: "scale"; TrackKey { value: 0.8 } TrackKey { at: 0.35; value: 1.0; easing.type: Easing.OutBack } }
            }
            AnimatorState {
                trigger: "Exit"
                Track { target: visual; property: "opacity"; TrackKey { value: 1.0 } TrackKey { at: 0.25; value: 0.0 } }
            }
        }
    }
}
