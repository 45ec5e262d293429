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
    backBehaviour: Menu.RequestQuit
    userAgreement: agreement
    agreeButton: agree
    pendingObject: pending
    signinButton: signIn
    createUserButton: createUser
    waitingObject: waiting
    // Time for the board to sink before the next screen opens.
    disableDelay: Style.quick
    z: 1

    // A board at the foot of the screen, where thumbs are. It is as high as its content, comes up from below while it is
    // wanted, and then sinks again.
    component Board: Item {
        id: board

        property bool isWanted: false
        property real depth: 1
        default property alias content: column.data

        anchors.fill: parent
        enabled: isWanted

        Panel {
            id: panel
            visible: board.depth < 1
            transform: Translate { y: board.depth * (panel.height + Style.section) }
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
            AnimatorState {}
            AnimatorState {
                name: "Up"
                when: board.isWanted
                // Not from 1, so that the panel is visible from the first frame.
                Move {
                    target: board; property: "depth"
                    from: 0.999; to: 0; end: Style.calm; easing { type: Easing.OutBack; overshoot: 1 }
                }
            }
            AnimatorState {
                name: "Down"
                from: ["Up"]
                when: !board.isWanted
                Move { target: board; property: "depth"; end: Style.quick; easing.type: Easing.InQuad }
            }
        }
    }

    WaitingBall {
        id: waiting
        visible: !agreement.visible && !pending.visible
    }

    // Loads the picture of the footballer, who runs through the next screen.
    Footballer { visible: false }

    // These two have no content: the menu shows and hides them, and the boards below follow.
    Item { id: agreement; visible: false }
    Item { id: pending; visible: false }

    Board {
        isWanted: agreement.visible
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
        isWanted: pending.visible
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
