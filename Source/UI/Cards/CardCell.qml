import QtQuick
import Olvex.Core
import Olvex.UI

// A card in a list. Four of them fit side by side, so their numbers are as large as on the cards of a hand.
DigitalCardItem {
    id: card

    // The scale at which the card is shown, so that its letters stay sharp.
    property alias detail: texture.detail
    // Darkens only the background of a dark card, so that players still see who it is.
    property bool litFigure: false

    implicitWidth: 300
    implicitHeight: 420
    width: implicitWidth
    height: implicitHeight
    button: button
    attributeMark: attribute

    component Icon: CardIcon { width: 56 }

    BaseButton {
        id: button
        anchors.fill: parent
        pushScale: 0.96
        sound: Sounds.click

        CardTexture {
            id: texture
            anchors.fill: parent

            CardBody {
                id: body
                anchors.fill: parent
                shape: "Hand"
                rarity: card.face.rarity
                figure: card.face.figure
                unknownFigure: card.face.unknownFigure
                withdrawn: card.tinted && !card.litFigure
                figureScale: 1.1

                Column {
                    x: 6
                    y: 6
                    visible: card.known
                    CardNumber { width: 88; size: 78; kind: "Energy"; text: card.face.energy; color: Style.goldPlate.text }
                    CardNumber { width: 88; size: 74; kind: "Attack"; text: card.attack }
                    CardNumber { width: 88; size: 74; kind: "Defense"; text: card.defense }
                }
                Column {
                    x: parent.width - width - 12
                    y: 12
                    visible: card.known
                    spacing: 4
                    RemotePicture {
                        width: 62
                        height: 62
                        visible: card.face.club !== ""
                        maximumWidth: Math.ceil(width * Style.pixelsPerUnit)
                        address: card.face.club
                        fallbackSource: card.face.unknownClub
                        asynchronous: true
                        fillMode: Image.PreserveAspectFit
                    }
                    CardIcon { id: attribute; width: 62; source: card.face.attributeIcon }
                    RtlText {
                        anchors.horizontalCenter: parent.horizontalCenter
                        text: "+" + card.assist
                        color: Style.text
                        style: Text.Outline
                        styleColor: Style.night
                        font { family: Style.titleFont; pixelSize: 46 }
                    }
                }
                CardName {
                    x: 8
                    width: parent.width - 2 * x
                    height: 56
                    anchors { bottom: parent.bottom; bottomMargin: card.face.hasAbilities ? 70 : 14 }
                    visible: card.known
                    text: card.face.name
                    rarity: card.face.rarity
                }
                // The ability: when it works, what it does, and on whom. Green if it helps the card's own team or harms
                // the other one.
                CardPanel {
                    x: 8
                    width: parent.width - 2 * x
                    height: 66
                    anchors { bottom: parent.bottom; bottomMargin: 10 }
                    visible: card.face.hasAbilities
                    rarity: card.face.rarity
                    radius: 16

                    Row {
                        anchors.centerIn: parent
                        layoutDirection: Qt.RightToLeft
                        spacing: 8
                        Icon { source: card.face.triggerIcon }
                        Rectangle {
                            width: 60
                            height: 56
                            radius: 14
                            visible: card.face.functionIcon.toString() !== ""
                            color: card.face.beneficial ? Style.greenPlate.lip : Style.redPlate.lip
                            Icon { anchors.centerIn: parent; width: 50; source: card.face.functionIcon }
                        }
                        Icon { source: card.face.formationIcon }
                        Icon { source: card.face.traitIcon }
                    }
                }
                Rectangle {
                    parent: card.litFigure ? body.ground : body.front
                    anchors.fill: parent
                    visible: card.tinted
                    radius: body.radius
                    color: card.overlay
                }
            }
        }
        Drawing {
            objectName: "$Obtained"
            anchors.centerIn: parent
            width: 130
            visible: card.obtained && !card.litFigure
            file: "Check"
        }
        // Marks a card that is in the deck: being dark may mean other things, too.
        Drawing {
            anchors { right: parent.right; top: parent.top; margins: -8 }
            width: 72
            visible: card.tinted && !card.obtained && !card.notSeen
            file: "Check"
        }
        Rectangle {
            id: badge
            objectName: "recentBadge"

            // Replaces the tick, which would cover the footballer's face.
            readonly property bool isRepeated: card.obtained && card.litFigure

            anchors.horizontalCenter: parent.horizontalCenter
            y: -12
            width: recent.implicitWidth + Style.space
            height: 62
            radius: height / 2
            visible: card.recent || isRepeated
            color: isRepeated ? Style.greyPlate.bottom : Style.gold
            ShortText {
                id: recent
                anchors.centerIn: parent
                color: badge.isRepeated ? Style.text : Style.goldPlate.text
                font.pixelSize: 46
                TextTranslator { textId: badge.isRepeated ? "lbl_repeated_card" : "lbl_recent_card" }
            }
        }
        BadgeDot {
            objectName: "seenBadge"
            anchors { right: parent.right; top: parent.top; margins: -8 }
            scale: 1.2
            visible: card.notSeen
        }
    }
}
