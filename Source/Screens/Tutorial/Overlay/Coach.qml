import QtQuick
import Olvex.Platform
import Olvex.UI

// The coach from his head to his belt. He breathes and nods in every pose.
Item {
    id: coach

    readonly property alias head: heads
    readonly property alias arms: arms
    // From -1 to 1 and back.
    property real sway: 0

    height: width * 760 / 720

    component Part: Drawing {
        width: coach.width
    }
    component Pose: PageSelector {
        id: pose

        property string part

        width: coach.width
        height: coach.height
        Part { objectName: "Normal"; file: "Coach/" + pose.part + "Normal" }
        Part { objectName: "Teaching"; file: "Coach/" + pose.part + "Teaching" }
        Part { objectName: "Happy01"; file: "Coach/" + pose.part + "Happy01" }
        Part { objectName: "Happy02"; file: "Coach/" + pose.part + "Happy02" }
        Part { objectName: "Angry01"; file: "Coach/" + pose.part + "Angry01" }
        Part { objectName: "Angry02"; file: "Coach/" + pose.part + "Angry02" }
    }

    Item {
        width: parent.width
        height: parent.height
        transform: Scale { origin.y: coach.height; yScale: 1.008 + 0.008 * coach.sway }

        Part { file: "Coach/Body" }
        Pose {
            id: heads
            part: "Head"
            transformOrigin: Item.Center
            rotation: 1.6 * coach.sway
            y: -0.004 * coach.height * coach.sway
        }
        Pose { id: arms; part: "Arms"; y: 0.005 * coach.height * coach.sway }
    }
    Animator {
        AnimatorState {
            loops: true
            halfRate: true
            Track {
                target: coach
                property: "sway"
                TrackKey { value: -1.0 }
                TrackKey { at: 1.5; value: 1.0; easing.type: Easing.InOutSine }
                TrackKey { at: 3; value: -1.0; easing.type: Easing.InOutSine }
            }
        }
    }
}
