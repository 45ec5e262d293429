import QtQuick
import Olvex.Screens
import Olvex.UI

SignInPopup {
    id: popup

    anchors.fill: parent
    valueField: form.valueField
    codeField: form.codeField
    requestButton: form.requestButton
    verifyButton: form.verifyButton
    closeButton: form.closeButton
    progress: form.progress

    CodeForm {
        id: form
        titleId: "lbl_signin_title"
        valueId: popup.isSmsAuth ? "lbl_phone" : "lbl_email"
        codeId: popup.isSmsAuth ? "lbl_verify" : "lbl_verify_email"
        isSms: popup.isSmsAuth
        timeLeft: popup.timeLeft
    }
}
