import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

DigitalCardInspectPopup {
    id: popup

    component Action: TextButton {
        width: parent.width
        colors: Style.goldPlate
    }

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    stage: stage
    modePanel: panel
    modes: [add, remove, exchange]
    buttons: [add, remove, exchange]
    fraction: place

    CardStageView {
        id: stage

        head: Row {
            anchors.horizontalCenter: parent.horizontalCenter
            height: Style.titleSize
            spacing: Style.gap
            layoutDirection: Qt.RightToLeft
            CardIcon { width: Style.titleSize; source: popup.inspectIcon }
            FractionText { id: place }
        }
        Column {
            id: panel
            width: parent.width
            spacing: Style.gap

            BodyText {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                visible: text !== ""
                lineHeight: 1
                text: popup.description
            }
            Action { id: add; objectName: "Add"; TextTranslator { textId: "lbl_deck_add_card" } }
            Action { id: remove; objectName: "Remove"; TextTranslator { textId: "lbl_deck_remove_card" } }
            Action { id: exchange; objectName: "ReplaceGK"; TextTranslator { textId: "lbl_deck_replace_goalkeeper" } }
        }
    }
}
