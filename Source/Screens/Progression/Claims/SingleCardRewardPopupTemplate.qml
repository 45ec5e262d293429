import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The card shoots up with its back to the player, turns over and comes to rest above what it can do.
SingleCardRewardPopup {
    id: popup

    // The card's way from 0 to 1. At 0.5 it is in the air.
    property real rise: 0
    property real unfolding: 0
    property real leave: 0

    readonly property color tint: Style.cardEdges[card.face.rarity]

    anchors.fill: parent
    cardItem: card
    digitalCardInfoUI: info
    closeButton: shade
    animator: motion
    animationEvents: events
    introEvent: "Entered"
    outroEvent: "Left"
    outroAnimName: "Leave"

    AnimationEventPublisher { id: events }
    Shade {
        id: shade
        belowEconomyBar: true
        activeFocusOnTab: true
        night: 0.6
    }
    Picture {
        id: beams
        width: 1.5 * parent.width
        height: width
        x: (parent.width - width) / 2
        y: stage.y + stage.height / 2 - height / 2
        sourceSize.width: 720 * Style.sharpness
        source: "qrc:/Assets/Pictures/Packs/Beams.svg"
        asynchronous: true
        color: popup.tint
        opacity: 0.6 * popup.unfolding
    }
    Item {
        id: stage
        y: Style.economyBarHeight + Style.space
        width: parent.width
        height: info.y - Style.space - y

        World {
            id: world
            // The card as large as it fits.
            readonly property real fit: Math.min(1, stage.height / 1010, 0.8 * stage.width / 700)
            anchors.centerIn: parent
            width: stage.width
            // A world shows 20 units from top to bottom, and a unit has 130 pixels of the card.
            height: 20 * 130 * fit

            Place {
                id: place
                readonly property real out: Math.min(1, 2 * popup.rise)
                readonly property real forth: Math.max(0, 2 * popup.rise - 1)
                position: Qt.vector3d(-13 * popup.leave, -14 * (1 - out), -5 * Math.sin(Math.PI * forth))
                angles: Qt.vector3d(0, 180 * (1 - forth), 25 * popup.leave)
            }
            Item {
                width: card.width
                height: card.height
                visible: popup.rise > 0 && popup.leave < 1
                transform: Projection { id: seen; place: place; pixelsPerUnit: 130 }

                InspectedCard { id: card; visible: !seen.showsBack }
                CardBack {
                    visible: seen.showsBack
                    transformOrigin: Item.TopLeft
                    scale: card.width / width
                }
            }
        }
    }
    CardInfo {
        id: info
        x: Style.space
        y: parent.height - height - Style.margin - hint.height + (1 - popup.unfolding) * Style.section
        width: parent.width - 2 * x
        opacity: popup.unfolding
    }
    ShortText {
        id: hint
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
        opacity: popup.unfolding
        TextTranslator { textId: "lbl_tap_to_continue" }
    }

    Animator {
        id: motion

        AnimatorState {
            next: "Rest"
            Move { target: popup; property: "rise"; end: 0.75; easing.type: Easing.InOutQuad }
            Move { target: popup; property: "unfolding"; start: 0.6; end: 0.9; easing.type: Easing.OutCubic }
            // Its face appears.
            ClipEvent { at: 0.485; onReached: Sounds.success.Play() }
            ClipEvent { at: 1; onReached: events.OnEvent("Entered") }
        }
        AnimatorState { name: "Rest" }
        AnimatorState {
            name: "Leave"
            Move { target: popup; property: "leave"; end: 0.25; easing.type: Easing.InQuad }
            Move { target: popup; property: "unfolding"; from: 1; to: 0; end: 0.2; easing.type: Easing.OutCubic }
            ClipEvent { at: 0.25; onReached: events.OnEvent("Left") }
        }
    }
}
