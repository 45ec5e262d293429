import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

ChangePhonePopup {
    id: popup

    anchors.fill: parent
    oldPhoneField: old
    newPhoneField: form.valueField
    verifyField: form.codeField
    requestOtpButton: form.requestButton
    verifyOtpButton: form.verifyButton
    closeButton: form.closeButton
    progress: form.progress

    CodeForm {
        id: form
        titleId: "lbl_change_phone"
        valueId: "lbl_new_phone"
        codeId: "lbl_verify"
        timeLeft: popup.timeLeft
        takesCode: true

        Row {
            width: parent.width
            layoutDirection: Qt.RightToLeft

            ShortText {
                id: caption
                anchors.verticalCenter: parent.verticalCenter
                color: Style.quietText
                font.pixelSize: Style.smallSize
                TextTranslator { textId: "lbl_old_phone" }
            }
            DigitBox {
                id: old
                width: parent.width - caption.width
                height: 0.6 * Style.touchHeight
                readOnly: true
            }
        }
    }
}
