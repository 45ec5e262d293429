import QtQuick
import Olvex.Platform
import Olvex.UI

// The visible part of a tile in a hub. Tiles appear one after the other, and disappear together.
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
                Move { target: visual; property: "opacity"; end: 0.2 }
                Move { target: visual; property: "scale"; from: 0.8; end: 0.35; easing.type: Easing.OutBack }
            }
            AnimatorState {
                trigger: "Exit"
                Move { target: visual; property: "opacity"; from: 1; to: 0; end: 0.25 }
            }
        }
    }
}
