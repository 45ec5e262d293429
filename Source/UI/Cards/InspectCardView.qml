import QtQuick
import Olvex.Core
import Olvex.UI

// A card under the magnifying glass, with everything that is printed on it.
DigitalCardView {
    id: card

    width: 700
    height: 980
    cardFrame: body
    outerGlow: glow
    exhaustedMark: exhaustion.animator
    attributeMark: attribute
    attackText: attack.label
    defenseText: defense.label

    CardGlow { id: glow; anchors.topMargin: body.headroom - 40; visible: false }
    CardTexture {
        anchors.fill: parent

        CardBody {
            id: body
            anchors.fill: parent
            rarity: card.face.rarity
            figure: card.face.figure
            unknownFigure: card.face.unknownFigure
            withdrawn: card.darkened
            figureScale: 1.1

            CardExhaustion { id: exhaustion; anchors.fill: parent; radius: body.radius }
            Column {
                x: 20
                y: 20
                spacing: 10
                CardNumber { width: 176; kind: "Energy"; text: card.face.energy; color: Style.goldPlate.text }
                CardNumber {
                    id: attack
                    width: 176
                    kind: "Attack"
                    text: card.attack.text
                    color: card.attack.color
                    changed: card.attack.change !== 0
                }
                CardNumber {
                    id: defense
                    width: 176
                    kind: "Defense"
                    text: card.defense.text
                    color: card.defense.color
                    changed: card.defense.change !== 0
                }
            }
            Column {
                x: parent.width - width - 30
                y: 30
                spacing: 16
                RemotePicture {
                    width: 130
                    height: 130
                    visible: card.face.club !== ""
                    address: card.face.club
                    fillMode: Image.PreserveAspectFit
                }
                CardIcon { id: attribute; width: 130; source: card.face.attributeIcon }
                RtlText {
                    anchors.horizontalCenter: parent.horizontalCenter
                    text: "+" + card.assist
                    color: Style.text
                    style: Text.Outline
                    styleColor: Style.night
                    font { family: Style.titleFont; pixelSize: Style.titleSize }
                }
            }
            CardName {
                x: 26
                y: parent.height - 290
                width: parent.width - 52
                height: 120
                text: card.face.name
                metal: body.metal
            }
            Row {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 34 }
                spacing: 24
                CardIcon { width: 116; source: card.face.triggerIcon }
                CardIcon { width: 116; source: card.face.functionIcon }
                CardIcon { width: 116; source: card.face.formationIcon }
                CardIcon { width: 116; source: card.face.traitIcon }
            }
            CardShade { radius: body.radius; visible: card.darkened }
        }
    }
}
