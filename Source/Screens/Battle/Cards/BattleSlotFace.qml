import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A place on the pitch, marked in the grass. It is a little wider than its card, so that a drop finds it.
BattleSlot {
    id: slot

    // The parent of the cards on the pitch: the slot's mark is drawn there, above its card.
    property Item markLayer
    readonly property real cardWidth: 240
    readonly property real cardHeight: 280
    readonly property color dustColor: [Style.text, Style.bluePlate.top, Style.gold][slot.rarity]

    width: 310
    height: 290
    transform: Projection { place: slot.spot; pixelsPerUnit: 10 }
    cardHolder: Place {}
    // On its card's corner, clear of the number and of the next card.
    ballLocation: Place { position: Qt.vector3d(13.6, -12, 0) }
    animator: landing
    dust: Component {
        DeployDust {
            spot: slot.spot
            color: slot.dustColor
        }
    }

    Rectangle {
        anchors.centerIn: parent
        width: slot.cardWidth
        height: slot.cardHeight
        radius: 24
        color: slot.isOutlined ? Qt.alpha(Style.gold, slot.isHovered ? 0.7 : 0.2) : slot.isHovered ? "#40ffffff" : "#1effffff"
        border { width: 5; color: "#40ffffff" }
    }
    SlotMark { parent: slot.markLayer; slot: slot }
    // A ring that spreads from a landing card.
    Rectangle {
        id: wave

        anchors.centerIn: parent
        width: slot.cardWidth
        height: slot.cardHeight
        radius: 40
        color: "transparent"
        opacity: 0
        border { width: 18; color: slot.dustColor }
    }

    component Landing: AnimatorState {
        Move {
            target: wave; property: "scale"
            from: 0.9; to: 1.5; start: 0.16; end: 0.5; easing.type: Easing.OutCubic
        }
        Track {
            target: wave
            property: "opacity"
            TrackKey { at: 0; value: 0.0 }
            TrackKey { at: 0.15; value: 0.0 }
            TrackKey { at: 0.18; value: 1.0 }
            TrackKey { at: 0.5; value: 0.0 }
        }
        next: "Rest"
    }
    Animator {
        id: landing
        AnimatorState { name: "Rest" }
        Landing { name: "Basic_Deploy" }
        Landing { name: "Advance_Deploy" }
        Landing { name: "Premium_Deploy" }
    }
}
