import QtQuick
import Olvex.UI

// A battle card in large, with everything that is printed on it.
DigitalCardView {
    id: card

    width: 700
    height: 980
    cardFrame: body
    outerGlow: glow
    exhaustedMark: exhaustion.animator
    attributeMark: marks.attribute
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
            shape: "Inspect"
            rarity: card.face.rarity
            figure: card.face.figure
            unknownFigure: card.face.unknownFigure
            withdrawn: card.darkened || exhaustion.visible
            figureScale: 1.1

            CardExhaustion { id: exhaustion; anchors.fill: parent; radius: body.radius }
            Column {
                x: 20
                y: 20
                spacing: 10
                CardNumber { id: energy; width: 176; kind: "Energy"; text: card.face.energy; color: Style.goldPlate.text }
                Column {
                    id: forces
                    spacing: 10
                    CardNumber {
                        id: attack
                        width: 176
                        kind: "Attack"
                        text: card.attack.text
                        color: card.attack.color
                        change: card.attack.change
                    }
                    CardNumber {
                        id: defense
                        width: 176
                        kind: "Defense"
                        text: card.defense.text
                        color: card.defense.color
                        change: card.defense.change
                    }
                }
            }
            CardMarks {
                id: marks
                x: parent.width - width - 30
                y: 30
                face: card.face
                assist: card.assist
            }
            CardPanel {
                x: 40
                width: parent.width - 2 * x
                height: 200
                anchors { bottom: parent.bottom; bottomMargin: 56 }
                visible: card.face.hasAbilities
                rarity: card.face.rarity

                // The ability: when it works, what it does, and on whom.
                Row {
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
                    layoutDirection: Qt.RightToLeft
                    spacing: 22
                    CardIcon { width: 118; source: card.face.triggerIcon }
                    CardIcon { width: 118; source: card.face.functionIcon }
                    CardIcon { width: 118; source: card.face.formationIcon }
                    CardIcon { width: 118; source: card.face.traitIcon }
                }
            }
            CardName {
                x: 20
                width: parent.width - 2 * x
                height: 122
                anchors { bottom: parent.bottom; bottomMargin: card.face.hasAbilities ? 212 : 66 }
                text: card.face.name
                rarity: card.face.rarity
            }
            CardShade { radius: body.radius; visible: card.darkened }
        }
    }
}
