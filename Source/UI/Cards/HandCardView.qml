import QtQuick
import Olvex.UI

// A card in the hand. Its neighbour leaves only the left edge free, so the numbers that players need are
// there.
DigitalCardView {
    id: card

    width: 300
    height: 420
    cardFrame: body
    outerGlow: glow
    exhaustedMark: exhaustion.animator
    attributeMark: attribute
    attackText: attack.label
    defenseText: defense.label
    attackDefenseHighlightArea: forces
    energyHighlightArea: energy

    CardGlow { id: glow; anchors.topMargin: body.headroom - 40; visible: false }
    CardTexture {
        anchors.fill: parent

        CardBody {
            id: body
            anchors.fill: parent
            shape: "Hand"
            rarity: card.face.rarity
            figure: card.face.figure
            unknownFigure: card.face.unknownFigure
            withdrawn: card.darkened || exhaustion.visible
            figureScale: 1.2

            CardExhaustion { id: exhaustion; anchors.fill: parent; radius: body.radius }
            Column {
                x: parent.width - width - 12
                y: 12
                spacing: 8
                CardIcon { id: attribute; width: 70; source: card.face.attributeIcon }
                CardIcon { width: 64; source: card.face.functionIcon }
                CardIcon { width: 64; source: card.face.traitIcon }
            }
            CardName {
                x: 8
                width: parent.width - 16
                height: 62
                anchors { bottom: parent.bottom; bottomMargin: 12 }
                text: card.face.name
                rarity: card.face.rarity
            }
            CardShade { radius: body.radius; visible: card.darkened }
            // On a dark card, the cost stays readable: the next turn may bring enough energy.
            Column {
                x: 6
                y: 6
                spacing: 2
                opacity: card.darkened ? 0.6 : 1
                CardNumber { id: energy; width: 98; size: 88; kind: "Energy"; text: card.face.energy; color: Style.goldPlate.text }
                Column {
                    id: forces
                    spacing: 2
                    CardNumber {
                        id: attack
                        width: 98
                        size: 84
                        kind: "Attack"
                        text: card.attack.text
                        color: card.attack.color
                        change: card.attack.change
                    }
                    CardNumber {
                        id: defense
                        width: 98
                        size: 84
                        kind: "Defense"
                        text: card.defense.text
                        color: card.defense.color
                        change: card.defense.change
                    }
                }
            }
        }
    }
}
