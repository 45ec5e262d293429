import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

LinkFilimoPopup {
    id: popup

    anchors.fill: parent
    codeInput: code
    submitButtonTextState: words

    PopupColumn {
        lift: 1

        Drawing { anchors.horizontalCenter: parent.horizontalCenter; width: 240; file: "Partners/Films" }
        TitleText { width: parent.width; TextTranslator { textId: "title_link_filimo" } }
        BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; TextTranslator { textId: "msg_link_filimo" } }
        TextBox {
            id: code
            objectName: "Code"
            width: parent.width
            focus: true
            confirmButton: submit
            TextTranslator { textId: "lbl_link_filimo_code"; property: "placeholder" }
        }
        // Keeps its height without an error, so that nothing below it moves.
        BodyText {
            objectName: "Error"
            width: parent.width
            height: 2 * Style.textSize * Style.lineHeight
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit
            minimumPixelSize: 26
            color: Style.danger
            text: popup.error
        }
        BaseButton {
            id: submit
            objectName: "SubmitButton"
            width: parent.width
            height: Style.touchHeight
            pushScale: 0.97
            sound: Sounds.click
            onClicked: popup.SubmitCode()

            Plate {
                anchors.fill: parent
                colors: Style.goldPlate
                look: submit.look
                PageSelector {
                    id: words
                    anchors.fill: parent
                    component Words: RtlText {
                        width: words.width
                        height: words.height
                        horizontalAlignment: Text.AlignHCenter
                        color: Style.goldPlate.text
                        font { family: Style.titleFont; pixelSize: Style.buttonSize }
                    }
                    Words { TextTranslator { textId: "lbl_link_filimo_submit" } }
                    Words { text: popup.submitButtonSentText }
                }
            }
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            layoutDirection: Qt.RightToLeft
            spacing: Style.space
            TextButton { objectName: "SiteButton"; onClicked: popup.OpenFilimoURL(); TextTranslator { textId: "lbl_link_filimo_site" } }
            TextButton { objectName: "GuideButton"; onClicked: popup.OpenVideoGuide(); TextTranslator { textId: "lbl_link_filimo_guide" } }
        }
    }
}
