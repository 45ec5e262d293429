import QtQuick
import Olvex.Core
import Olvex.UI

// A card as large as players want to see the ones they love. What it can do is told beside it, so the footballer has all
// the room.
DigitalCardItem {
    id: card

    width: 700
    height: 980
    useHighQualityFigure: true
    attributeMark: attribute

    CardTexture {
        anchors.fill: parent

        CardBody {
            id: body
            anchors.fill: parent
            shape: "Inspect"
            rarity: card.face.rarity
            figure: card.face.figure
            unknownFigure: card.face.unknownFigure
            figureScale: 1.1

            Column {
                x: 20
                y: 20
                spacing: 10
                visible: card.known
                CardNumber { width: 176; kind: "Energy"; text: card.face.energy; color: Style.goldPlate.text }
                CardNumber { width: 176; kind: "Attack"; text: card.attack }
                CardNumber { width: 176; kind: "Defense"; text: card.defense }
            }
            Column {
                x: parent.width - width - 30
                y: 30
                spacing: 16
                visible: card.known
                RemotePicture {
                    width: 130
                    height: 130
                    visible: card.face.club !== ""
                    address: card.face.club
                    fallbackSource: card.face.unknownClub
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
                x: 20
                width: parent.width - 2 * x
                height: 122
                anchors { bottom: parent.bottom; bottomMargin: 46 }
                visible: card.known
                text: card.face.name
                rarity: card.face.rarity
            }
        }
    }
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 20
        width: recent.implicitWidth + 2 * Style.space
        height: 76
        radius: height / 2
        visible: card.recent
        color: Style.gold
        BodyText {
            id: recent
            anchors.centerIn: parent
            lineHeight: 1
            color: Style.goldPlate.text
            TextTranslator { textId: "lbl_recent_card" }
        }
    }
}
