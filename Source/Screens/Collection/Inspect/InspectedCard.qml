import QtQuick
import Olvex.Core
import Olvex.UI

// The enlarged card of a `CardStageView`. The texts about it are in `CardInfo`, which leaves more room for the
// footballer.
DigitalCardItem {
    id: card

    // Where the light is that runs over the card. Hidden at 0 and 1.
    property real glint: 1

    width: 700
    height: 980
    useHighQualityFigure: true
    attributeMark: marks.attribute

    // Loads the large picture. Until it is there, the card shows the small one, which the player has just seen.
    RemotePicture {
        id: figure
        visible: false
        maximumWidth: Math.ceil(body.width * body.figureScale * Style.pixelsPerUnit)
        address: card.face.figure
    }
    CardTexture {
        anchors.fill: parent

        CardBody {
            id: body
            anchors.fill: parent
            shape: "Inspect"
            rarity: card.face.rarity
            figure: figure.isThere ? card.face.figure : card.face.smallFigure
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
            CardMarks {
                id: marks
                x: parent.width - width - 30
                y: 30
                visible: card.known
                face: card.face
                assist: card.assist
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
    Item {
        anchors { fill: parent; margins: 16; topMargin: body.headroom + 16 }
        visible: card.glint > 0 && card.glint < 1
        clip: true

        Rectangle {
            x: -width + (parent.width + 2 * width) * card.glint - width / 2
            y: -0.2 * parent.height
            width: 260
            height: 1.4 * parent.height
            rotation: 20
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: "transparent" }
                GradientStop { position: 0.5; color: Style.gloss }
                GradientStop { position: 1; color: "transparent" }
            }
        }
    }
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.verticalCenter: parent.bottom
        width: mark.implicitWidth + 2 * Style.space
        height: 76
        radius: height / 2
        visible: card.recent || card.obtained
        color: card.obtained ? Style.greyPlate.bottom : Style.gold
        ShortText {
            id: mark
            anchors.centerIn: parent
            color: card.obtained ? Style.text : Style.goldPlate.text
            TextTranslator { textId: card.obtained ? "lbl_repeated_card" : "lbl_recent_card" }
        }
    }
}
