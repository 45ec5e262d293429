import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

WelcomeMenu {
    id: welcome

    anchors.fill: parent
    persistInMemory: false
    aboveLoginBackground: true
    showsEconomyBar: false
    showsNavigationBar: false
    userAgreement: agreement
    agreeButton: agree
    pendingObject: pending
    signinButton: signIn
    createUserButton: createUser

    // A board at the foot of the screen, where thumbs are. It is as high as what stands on it, and comes up from below.
    component Board: Item {
        id: board

        default property alias content: column.data
        property real depth: 0

        anchors.fill: parent

        Panel {
            id: panel
            transform: Translate { y: board.depth }
            anchors { bottom: parent.bottom; bottomMargin: Style.section; horizontalCenter: parent.horizontalCenter }
            width: parent.width - 2 * Style.margin
            height: column.height + 2 * Style.margin

            Column {
                id: column
                anchors.centerIn: parent
                width: parent.width - 2 * Style.margin
                spacing: Style.space
            }
        }
        Animator {
            AnimatorState {
                Track {
                    target: board
                    property: "depth"
                    TrackKey { at: 0; value: panel.height + Style.section }
                    TrackKey { at: Style.calm / 1000; value: 0.0; easing { type: Easing.OutBack; overshoot: 1 } }
                }
            }
        }
    }

    WaitingBall {
        visible: !agreement.visible && !pending.visible
    }

    Board {
        id: agreement
        visible: false
        TitleText {
            width: parent.width
            TextTranslator { textId: "lbl_user_agreement_title" }
        }
        BodyText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            TextTranslator { textId: "lbl_user_agreement" }
        }
        TextButton {
            id: agree
            width: parent.width
            colors: Style.goldPlate
            TextTranslator { textId: "lbl_agree" }
        }
    }

    Board {
        id: pending
        visible: false
        TitleText {
            width: parent.width
            TextTranslator { textId: "lbl_welcome_title" }
        }
        BodyText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            TextTranslator { textId: "lbl_signin_pending" }
        }
        TextButton {
            id: signIn
            width: parent.width
            colors: Style.goldPlate
            TextTranslator { textId: "lbl_signin" }
        }
        TextButton {
            id: createUser
            width: parent.width
            TextTranslator { textId: "lbl_create_user" }
        }
    }
}
