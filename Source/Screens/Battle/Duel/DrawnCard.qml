import QtQuick
import Olvex.UI

// A card that a side turns over during a duel: what counts is its attribute and how much it helps. It is made only when
// it is drawn, so that the duel opens sooner.
TurningCard {
    readonly property DigitalCardView view: face.item

    function prepare() {
        face.active = true;
    }
    Loader {
        id: face
        active: false
        sourceComponent: Face {}
    }

    component Face: DigitalCardView {
        id: view

        width: 300
        height: 420
        cardFrame: body
        attributeMark: attribute
        attackText: help
        defenseText: help

        CardBody {
            id: body
            anchors.fill: parent
            shape: "Hand"
            rarity: view.face.rarity
            figure: view.face.figure
            unknownFigure: view.face.unknownFigure
            figureScale: 1.2

            CardIcon {
                id: attribute
                x: 8
                y: 8
                width: 116
                source: view.face.attributeIcon
            }
            Rectangle {
                anchors { right: parent.right; bottom: parent.bottom; margins: 10 }
                width: 150
                height: 110
                radius: 34
                color: Qt.alpha(Style.well, 0.9)
                border { width: 4; color: Style.gold }
                TitleText {
                    id: help
                    anchors.centerIn: parent
                    text: "+" + view.assist
                    font.pixelSize: 84
                }
            }
        }
    }
}
