import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// Congratulates a player who has just registered. Then `fadeOut` runs from 0 to 1, by which the template fades
// out the request to register.
Item {
    id: cheer

    property real shown: 0
    property real fadeOut: 0

    Plate {
        anchors.centerIn: parent
        width: 0.9 * parent.width
        height: Math.min(parent.height, 170)
        visible: cheer.shown > 0
        opacity: 1 - cheer.fadeOut
        scale: cheer.shown
        colors: Style.greenPlate
        Drawing { id: tick; anchors { right: parent.right; rightMargin: Style.margin; verticalCenter: parent.verticalCenter } width: 90; file: "Check" }
        RtlText {
            anchors.centerIn: parent
            color: Style.greenPlate.text
            font { family: Style.titleFont; pixelSize: Style.buttonSize }
            TextTranslator { textId: "msg_registered" }
        }
    }
    Animator {
        AnimatorState {}
        AnimatorState {
            trigger: "IsRegistered"
            Move { target: cheer; property: "shown"; end: 0.4; easing.type: Easing.OutBack }
            Move { target: cheer; property: "fadeOut"; start: 2; end: 2.4 }
        }
    }
}
