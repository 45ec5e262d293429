import QtQuick
import Olvex.Platform
import Olvex.UI

// What a finger lifts off the table: it leaves its shadow behind.
Item {
    id: lift

    property bool isLifted: false
    // How large it is then, so that the slot below can be seen.
    property real liftedScale: 0.8
    default property alias content: face.data

    anchors.fill: parent

    Rectangle {
        visible: face.height3D > 0
        x: 34 * face.height3D
        y: 58 * face.height3D
        width: parent.width
        height: parent.height
        radius: 24
        scale: face.scale
        color: Style.shadow
        opacity: 0.7
    }
    Item {
        id: face

        property real height3D: 0

        anchors.fill: parent
        scale: 1 - (1 - lift.liftedScale) * height3D
    }
    component Move: AnimatorState {
        id: move
        property real end
        Track {
            target: face
            property: "height3D"
            TrackKey { at: 0; value: 1 - move.end }
            TrackKey { at: 0.15; value: move.end; easing.type: Easing.OutCubic }
        }
    }
    Animator {
        AnimatorState { name: "Rest" }
        Move { name: "Lifted"; when: lift.isLifted; end: 1 }
        Move { name: "Down"; from: ["Lifted"]; when: !lift.isLifted; end: 0 }
    }
}
