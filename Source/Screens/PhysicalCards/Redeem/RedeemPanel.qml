import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Takes the code of a printed card. While the player writes, it has to stand where no keyboard covers it.
RedeemUI {
    id: panel

    readonly property alias isWriting: code.isWriting
    // A press on a button ends the writing. The panel must not move back before the finger is lifted.
    readonly property bool isPressed: redeem.look === BaseButton.Pressed || scan.look === BaseButton.Pressed

    height: board.height
    registerationSelector: pages
    redeemButton: redeem
    redeemField: code
    inProgressAnimationHandler: cover.progress
    raycastBlock: block

    PointerItem { id: block; anchors.fill: parent }

    Panel {
        id: board
        width: parent.width
        height: 436
        edge: Style.gold

        PageSelector {
            id: pages
            anchors { fill: parent; margins: Style.space }

            Item {
                objectName: "Registered"
                anchors.fill: parent

                ShortText {
                    width: parent.width
                    height: 68
                    horizontalAlignment: Text.AlignHCenter
                    fontSizeMode: Text.HorizontalFit
                    color: Style.quietText
                    TextTranslator { textId: "lbl_redeem_hint" }
                }
                TextBox {
                    id: code
                    y: 82
                    width: parent.width
                    smallestSize: 24
                    confirmButton: redeem
                    TextTranslator { textId: "lbl_redeem_code"; property: "placeholder" }
                }
                TextButton {
                    id: scan
                    objectName: "ScanButton"
                    anchors { right: parent.right; bottom: parent.bottom }
                    width: (parent.width - Style.gap) / 2
                    height: 120
                    colors: code.text ? Style.bluePlate : Style.goldPlate
                    onClicked: panel.Scan()
                    TextTranslator { textId: "lbl_redeem_scan" }
                }
                TextButton {
                    id: redeem
                    anchors { left: parent.left; bottom: parent.bottom }
                    width: scan.width
                    height: 120
                    colors: code.text ? Style.goldPlate : Style.bluePlate
                    Opens.screen: "RedeemPopup"
                    TextTranslator { textId: "lbl_redeem_send" }
                }
            }
            Item {
                objectName: "SignUp"
                anchors.fill: parent

                BodyText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    TextTranslator { textId: "lbl_redeem_signup" }
                }
                TextButton {
                    objectName: "SignUpButton"
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    colors: Style.goldPlate
                    onClicked: panel.SignUp()
                    TextTranslator { textId: "lbl_register_account" }
                }
            }
        }
        WaitingCover { id: cover; anchors.fill: parent }
    }
}
