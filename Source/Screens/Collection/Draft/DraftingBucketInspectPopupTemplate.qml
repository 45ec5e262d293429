import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

DraftingBucketInspectPopup {
    id: popup

    component Card: DraftBucketInspectCardButton {
        id: card

        width: (parent.width - 2 * Style.gap) / 3
        height: Style.touchHeight
        pushScale: 0.96
        sound: Sounds.click

        Rectangle {
            anchors.fill: parent
            radius: 0.8 * Style.radius
            color: card.chosen ? Style.bluePlate.lip : Style.well
            border { width: 2 * Style.hairline; color: card.chosen ? Style.ice : Style.panelEdge }
        }
        AttributeIcon {
            id: attribute
            anchors { left: parent.left; verticalCenter: parent.verticalCenter; margins: Style.gap }
            width: 64
            attribute: card.attribute
        }
        CardNumber {
            id: energy
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: 84
            kind: "Energy"
            text: card.energy
            color: Style.goldPlate.text
        }
        ShortText {
            anchors { left: attribute.right; right: energy.left; top: parent.top; bottom: parent.bottom; margins: Style.gap / 2 }
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            fontSizeMode: Text.Fit
            minimumPixelSize: 20
            text: card.name
            font.pixelSize: Style.smallSize
        }
    }

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    stage: stage
    buttons: [pick]
    cardButtons: [first, second, third]

    CardStageView {
        id: stage
        head: TitleText { width: stage.width; text: popup.bucketName }

        Column {
            width: parent.width
            spacing: Style.space

            Row {
                width: parent.width
                layoutDirection: Qt.RightToLeft
                spacing: Style.gap
                Card { id: first }
                Card { id: second }
                Card { id: third }
            }
            TextButton {
                id: pick
                width: parent.width
                colors: Style.goldPlate
                TextTranslator { textId: "lbl_draft_pick_bucket" }
            }
        }
    }
}
