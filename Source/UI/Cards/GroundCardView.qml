import QtQuick
import Olvex.UI

// A card on the pitch: seen small, by both players, all match long. What counts now is larger: the attack of the side that
// has the ball, and the defence of the other.
DigitalCardView {
    id: card

    readonly property bool attacks: side === DigitalCardView.Attacker
    readonly property bool defends: side === DigitalCardView.Defender

    width: 240
    height: 280
    cardFrame: body
    outerGlow: glow
    exhaustedMark: exhaustion.animator
    attributeMark: attribute
    attackText: attack.label
    defenseText: defense.label
    attackDefenseHighlightArea: forces

    CardGlow { id: glow; anchors.topMargin: body.headroom - 40; visible: false }
    CardTexture {
        anchors.fill: parent

        CardBody {
            id: body
            anchors.fill: parent
            shape: "Ground"
            rarity: card.face.rarity
            field: card.attacks ? Style.attackField : card.defends ? Style.defenseField : Style.cardFields[rarity]
            figure: card.face.figure
            unknownFigure: card.face.unknownFigure
            withdrawn: card.darkened || exhaustion.visible
            figureScale: 1.04

            CardExhaustion { id: exhaustion; anchors.fill: parent; radius: body.radius }
            CardIcon { id: attribute; x: 8; y: 6; width: 62; source: card.face.attributeIcon }
            Column {
                x: parent.width - width - 8
                y: 8
                spacing: 4
                CardIcon { width: 56; source: card.face.functionIcon }
                CardIcon { width: 56; source: card.face.traitIcon }
            }
            Item { id: forces; anchors.bottom: parent.bottom; width: parent.width; height: 120 }
            CardNumber {
                id: attack
                x: 4
                anchors { bottom: parent.bottom; bottomMargin: 4 }
                width: card.defends ? 96 : 112
                size: card.defends ? 76 : 92
                kind: "Attack"
                text: card.attack.text
                color: card.attack.color
                change: card.attack.change
            }
            CardNumber {
                id: defense
                x: parent.width - width - 4
                anchors { bottom: parent.bottom; bottomMargin: 4 }
                width: card.attacks ? 96 : 112
                size: card.attacks ? 76 : 92
                kind: "Defense"
                text: card.defense.text
                color: card.defense.color
                change: card.defense.change
            }
            CardShade { radius: body.radius; visible: card.darkened }
        }
    }
}
