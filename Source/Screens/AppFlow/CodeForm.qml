import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// A window in which players prove a phone number or an e-mail address by a one-time code. The button for the next step
// is golden.
PopupWindow {
    id: form

    property string titleId
    property string valueId
    property string codeId
    property bool isSms: true
    // The time until the player may request another code, or nothing.
    property string timeLeft
    readonly property bool isCodeSent: timeLeft
    property bool takesCode: isCodeSent
    // Above the first field.
    default property alias introduction: introduction.data

    readonly property InputField valueField: isSms ? number : address
    readonly property alias codeField: code
    readonly property alias requestButton: request
    readonly property alias verifyButton: verify
    readonly property alias closeButton: close
    readonly property alias progress: cover.progress

    component Caption: ShortText {
        width: parent.width
        color: Style.quietText
        font.pixelSize: Style.smallSize
    }

    // The window has its own close button, which disappears while the `WaitingCover` is shown.
    hasCloseButton: false
    lift: 1
    height: content.height + Style.space + Style.margin

    Column {
        id: content
        anchors { top: parent.top; topMargin: Style.space; horizontalCenter: parent.horizontalCenter }
        width: parent.width - 2 * Style.margin
        spacing: Style.gap

        TitleText {
            width: parent.width
            TextTranslator { textId: form.titleId }
        }
        Column {
            id: introduction
            width: parent.width
            spacing: Style.gap
        }
        Caption {
            TextTranslator { textId: form.valueId }
        }
        DigitBox {
            id: number
            visible: form.isSms
            width: parent.width
            focus: visible
            confirmButton: request
        }
        TextBox {
            id: address
            visible: !form.isSms
            width: parent.width
            focus: visible
            confirmButton: request
        }
        TextButton {
            id: request
            property string caption
            width: parent.width
            colors: Style.goldPlate
            text: form.timeLeft || caption
            TextTranslator { textId: "lbl_request_code"; property: "caption" }
        }
        Item {
            width: 1
            height: Style.gap
        }
        Caption {
            opacity: code.opacity
            TextTranslator { textId: form.codeId }
        }
        Row {
            id: codeRow
            width: parent.width
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap

            DigitBox {
                id: code
                width: 0.5 * parent.width
                focus: form.isCodeSent
                confirmButton: verify
            }
            TextButton {
                id: verify
                width: parent.width - code.width - parent.spacing
                colors: !form.takesCode ? Style.greyPlate : form.timeLeft ? Style.goldPlate : Style.bluePlate
                TextTranslator { textId: "lbl_verify_code" }
            }
        }
    }
    PointerItem {
        visible: !form.takesCode
        x: content.x
        y: content.y + codeRow.y
        width: codeRow.width
        height: codeRow.height
    }
    CloseButton {
        id: close
        opacity: 1 - cover.opacity
    }
    WaitingCover {
        id: cover
        anchors.fill: parent
    }
    Animator {
        AnimatorState {
            name: "Closed"
            when: !form.takesCode
            Track {
                target: code
                property: "opacity"
                TrackKey { at: 0; value: 0.6 }
            }
        }
        AnimatorState {
            name: "Open"
            when: form.takesCode
            Move { target: code; property: "opacity"; from: 0.6; end: Style.calm }
        }
    }
}
