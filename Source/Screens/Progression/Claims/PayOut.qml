import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// An item that jumps when it pays out, and then gets a stamp:
//
//     PayOut { id: gift; stamped: slot.claimed; Drawing { file: "Rewards/Gold" } }
//
//     onClaimed: gift.pay()
Item {
    id: thing

    property bool stamped: false
    default property alias content: body.data

    // As shares of its size: how far it is pressed down, and how high it is in the air.
    property real squash: 0
    property real lift: 0
    // How far the stamp is above the item, and how far the stamped item is faded.
    property real fall: 0
    property real fade: 1

    function pay() { motion.Play("Pay") }

    Item {
        id: body
        anchors.fill: parent
        opacity: thing.stamped ? 1 - 0.5 * thing.fade : 1
        transform: [
            Scale { origin { x: body.width / 2; y: body.height } xScale: 1 + thing.squash; yScale: 1 - thing.squash },
            Translate { y: -thing.lift * thing.height }
        ]
    }
    LazyLoader {
        anchors.centerIn: parent
        shown: thing.stamped
        scale: Math.max(1, thing.width / 200) * (1 + 2 * thing.fall)
        opacity: 1 - thing.fall
        sourceComponent: ClaimStamp {}
    }
    Animator {
        id: motion

        AnimatorState {}
        AnimatorState {
            name: "Pay"
            Track {
                target: thing
                property: "squash"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.05; value: 0.2; easing.type: Easing.OutQuad }
                TrackKey { at: 0.1; value: -0.14; easing.type: Easing.InQuad }
                TrackKey { at: 0.24; value: -0.06 }
                TrackKey { at: 0.28; value: 0.2; easing.type: Easing.OutQuad }
                TrackKey { at: 0.33; value: 0.04 }
                // The stamp hits the item.
                TrackKey { at: 0.37; value: 0.16; easing.type: Easing.OutQuad }
                TrackKey { at: 0.6; value: 0.0; easing.type: Easing.OutBack }
            }
            Track {
                target: thing
                property: "lift"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.07; value: 0.0 }
                TrackKey { at: 0.16; value: 0.4; easing.type: Easing.OutQuad }
                TrackKey { at: 0.25; value: 0.0; easing.type: Easing.InQuad }
            }
            Move {
                target: thing; property: "fall"
                from: 1; to: 0; start: 0.24; end: 0.34; easing.type: Easing.InQuad
            }
            Move { target: thing; property: "fade"; start: 0.34; end: 0.5 }
        }
    }
}
