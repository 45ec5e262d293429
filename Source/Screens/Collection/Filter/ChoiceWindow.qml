import QtQuick
import Olvex.Core
import Olvex.UI

// The window of a `CardChoicePopup`: what can be chosen, from top to bottom, and the buttons to confirm or reset it.
PopupWindow {
    id: window

    property alias titleId: title.textId
    readonly property alias confirmButton: confirm
    default property alias choices: choices.data

    width: parent.width - 2 * Style.space
    height: page.height + 2 * Style.margin

    Column {
        id: page
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: Style.margin; topMargin: Style.space }
        spacing: Style.margin

        TitleText {
            width: parent.width
            TextTranslator { id: title }
        }
        Column {
            id: choices
            width: parent.width
            spacing: Style.space
        }
        Row {
            width: parent.width
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap
            TextButton {
                id: confirm
                width: 0.64 * parent.width
                colors: Style.goldPlate
                TextTranslator { textId: "lbl_show_cards" }
            }
            TextButton {
                objectName: "ResetButton"
                width: parent.width - confirm.width - Style.gap
                onClicked: window.popup.Reset_OnClick()
                TextTranslator { textId: "lbl_reset" }
            }
        }
    }
}
