import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

DigitalCardInspectPopup {
    id: popup

    component Action: TextButton {
        anchors.bottom: parent.bottom
        width: parent.width
        colors: Style.goldPlate
    }
    component Message: ShortText {
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        text: popup.description
    }

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    stage: stage
    modePanel: panel
    modes: [notice, add, remove, exchange]
    buttons: [add, remove, exchangeButton]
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
        // Has the same height in every mode, so that nothing jumps when the player browses.
        Item {
            id: panel
            width: parent.width
            height: visible ? Style.touchHeight + Style.margin : 0

            Rectangle {
                id: notice
                objectName: "Desc"
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                height: Style.touchHeight
                radius: Style.radius
                color: Style.well
                border { width: 2 * Style.hairline; color: Style.panelTop }
                Message { anchors { fill: parent; leftMargin: Style.space; rightMargin: Style.space } }
            }
            Action { id: add; objectName: "Add"; TextTranslator { textId: "lbl_deck_add_card" } }
            Action { id: remove; objectName: "Remove"; TextTranslator { textId: "lbl_deck_remove_card" } }
            Item {
                id: exchange
                objectName: "ReplaceGK"
                anchors.fill: parent
                Message { width: parent.width; anchors.top: parent.top; anchors.topMargin: -Style.gap / 2 }
                Action { id: exchangeButton; TextTranslator { textId: "lbl_deck_replace_goalkeeper" } }
            }
        }
    }
}
