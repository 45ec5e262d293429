import QtQuick
import Olvex.Core
import Olvex.UI

StringInputPopup {
    id: popup

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    confirmButton: confirm
    cancelButton: cancel
    inputField: field

    Shade {
        id: shade
    }
    // Above the keyboard.
    PopupPanel {
        id: panel
        anchors.horizontalCenter: parent.horizontalCenter
        y: (parent.height / 2 - height) / 2
        width: parent.width - 2 * Style.margin
        height: content.height + 2 * Style.margin

        Column {
            id: content
            anchors.centerIn: parent
            width: parent.width - 2 * Style.margin
            spacing: Style.space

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
    PopupEntrance {
        shade: shade
        panel: panel
    }
}
