import QtQuick
import Olvex.Platform
import Olvex.UI

// Shows its content raised above the board, with a shadow below, while `isLifted`.
Item {
    id: lift

    property bool isLifted: false
    // How large it is then, so that the slot below can be seen.
    property real liftedScale: 0.8
    default property alias content: face.data

    anchors.fill: parent

    // The shadow: two rectangles make its edge soft.
    Repeater {
        model: 2
        Rectangle {
            visible: face.height3D > 0
            x: 16 * face.height3D - spread
            y: 28 * face.height3D - spread
            width: lift.width + 2 * spread
            height: lift.height + 2 * spread
            radius: 24 + spread
            scale: face.scale
            color: Style.shadow
            opacity: index ? 0.4 : 0.2

            readonly property real spread: index ? 0 : 14
        }
    }
    Item {
        id: face

        property real height3D: 0

        anchors.fill: parent
        scale: 1 - (1 - lift.liftedScale) * height3D
    }
    component Lifting: AnimatorState {
        id: lifting
        property real end
        Move {
            target: face; property: "height3D"
            from: 1 - lifting.end; to: lifting.end; end: 0.15; easing.type: Easing.OutCubic
        }
    }
    Animator {
        AnimatorState { name: "Rest" }
        Lifting { name: "Lifted"; when: lift.isLifted; end: 1 }
        Lifting { name: "Down"; from: ["Lifted"]; when: !lift.isLifted; end: 0 }
    }
}
