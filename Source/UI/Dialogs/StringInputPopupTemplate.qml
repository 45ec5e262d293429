import QtQuick
import Olvex.Core
import Olvex.UI

StringInputPopup {
    id: popup

    anchors.fill: parent
    confirmButton: confirm
    cancelButton: cancel
    inputField: field

    // Above the keyboard.
    PopupColumn {
        hasCloseButton: false
        anchors.verticalCenterOffset: -parent.height / 4

        TitleText {
            width: parent.width
            text: popup.title
        }
        BodyText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: popup.description
        }
        TextBox {
            id: field
            width: parent.width
            focus: true
            confirmButton: confirm
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            layoutDirection: Qt.RightToLeft
            spacing: Style.space

            TextButton {
                id: confirm
                colors: Style.goldPlate
                TextTranslator { textId: "lbl_ok" }
            }
            TextButton {
                id: cancel
                TextTranslator { textId: "lbl_cancel" }
            }
        }
    }
}
