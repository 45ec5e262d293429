import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// One side's energy and deck, beside its goalkeeper.
PlayerDisplay {
    id: display

    // True puts the deck at the other side of the pitch, false below the energy.
    property bool isSpread: false

    energyAnimator: energyChange
    drawPileAnimator: pileChange
    energyText: energyValue
    drawPileObject: pile

    component Change: TitleText {
        id: change
        property NumberFeedback feedback

        text: (feedback.delta > 0 ? "+" : "") + feedback.delta
        color: feedback.delta > 0 ? "#7dff9b" : feedback.special ? Style.danger : Style.text
        opacity: 0
        font.pixelSize: Style.buttonSize
    }
    DisplayChip {
        id: energy
        x: Style.space
        width: 280

        Drawing {
            anchors { left: parent.left; leftMargin: -6; verticalCenter: parent.verticalCenter }
            file: "Battle/Energy"
            width: 100
        }
        TitleText {
            id: energyValue
            x: 90
            width: 64
            anchors.verticalCenter: parent.verticalCenter
            text: display.energy
            font.pixelSize: Style.buttonSize
        }
        Row {
            anchors { left: parent.left; leftMargin: 156; verticalCenter: parent.verticalCenter }
            spacing: 4
            Repeater {
                model: 6
                Rectangle {
                    readonly property bool isFull: display.energyShare * 6 > index
                    width: 13
                    height: 40
                    radius: 5
                    color: isFull ? Style.gold : Style.well
                    border { width: isFull ? 0 : 2; color: Style.faintText }
                }
            }
        }
        Change {
            id: energyDelta
            x: 166
            feedback: energyChange
        }
        NumberJump {
            id: energyChange
            number: energyValue
            change: energyDelta
            onUpdateDue: display.OnEnergyAnimationEvent()
        }
    }
    DisplayChip {
        id: pile
        x: display.isSpread ? display.width - width - Style.space : Style.space
        y: display.isSpread ? 0 : 110
        width: 164

        Drawing {
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            file: "Cards"
            width: 66
        }
        TitleText {
            id: pileValue
            x: 80
            width: 72
            anchors.verticalCenter: parent.verticalCenter
            text: display.drawPile
            font.pixelSize: Style.textSize + 8
        }
        Change {
            id: pileDelta
            // Beside it: above it lies the energy.
            x: display.isSpread ? -width - Style.gap : parent.width + Style.gap
            feedback: pileChange
        }
        NumberJump {
            id: pileChange
            number: pileValue
            change: pileDelta
            peak: 4
        }
    }
}
