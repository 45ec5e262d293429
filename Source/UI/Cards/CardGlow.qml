import QtQuick
import Olvex.Platform
import Olvex.UI

// A golden light around a card that can be chosen.
Item {
    anchors { fill: parent; margins: -40 }

    BorderImage {
        id: glow

        anchors.fill: parent
        border { left: 90; top: 90; right: 90; bottom: 90 }
        source: "qrc:/Assets/Pictures/Cards/Glow.svg"

        Animator {
            AnimatorState {
                loops: true
                halfRate: true
                Track {
                    target: glow
                    property: "opacity"
                    TrackKey { at: 0; value: 1.0 }
                    TrackKey { at: 0.7; value: 0.62; easing.type: Easing.InOutSine }
                    TrackKey { at: 1.4; value: 1.0; easing.type: Easing.InOutSine }
                }
            }
        }
        AnimationTimeSync {}
    }
}
