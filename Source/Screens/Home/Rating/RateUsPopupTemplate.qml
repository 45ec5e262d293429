import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

RateUsPopup {
    id: popup

    readonly property int starCount: 5

    // A page of the window, whose content stands in a column.
    component Page: Item {
        default property alias content: lines.data
        readonly property real wantedHeight: lines.height

        anchors.fill: parent
        Column {
            id: lines
            width: parent.width
            spacing: Style.space
        }
    }
    component Later: BaseButton {
        objectName: "LaterButton"
        width: parent.width
        height: 0.8 * Style.touchHeight
        pushScale: 0.98
        sound: Sounds.click
        onClicked: popup.OnLaterButtonClicked()

        ShortText {
            anchors.centerIn: parent
            color: Style.quietText
            TextTranslator { textId: "lbl_rate_later" }
        }
    }
    component Star: BaseButton {
        id: star

        property int number
        readonly property bool isLit: popup.selectedRate >= number

        objectName: "Star" + number
        width: row.width / popup.starCount
        height: width
        sound: Sounds.click
        onClicked: popup.OnStarSelected(number)
        onIsLitChanged: if (isLit) light.Play("Light")

        Drawing {
            anchors.centerIn: parent
            file: "StarEmpty"
            width: 0.92 * parent.width
        }
        Drawing {
            id: gold
            anchors.centerIn: parent
            visible: star.isLit
            file: "Star"
            width: 0.92 * parent.width
        }
        Animator {
            id: light
            AnimatorState {}
            AnimatorState {
                name: "Light"
                Move {
                    target: gold; property: "scale"
                    // One after the other.
                    from: 0.3; start: 0.04 * star.number; end: start + 0.25; easing.type: Easing.OutBack
                }
            }
        }
    }

    anchors.fill: parent
    stars: starCount
    states: pages
    comment: wish.text
    submitButton: submit
    commentButton: send

    PopupWindow {
        id: window
        hasCloseButton: false
        height: pages.height + 2 * Style.margin

        component Lift: Move { target: window; property: "lift"; end: 0.25; easing.type: Easing.OutCubic }

        // The player writes the comment at the top of the screen.
        Animator {
            AnimatorState {}
            AnimatorState { name: "Up"; when: pages.currentPage === 1; Lift { to: 1 } }
            AnimatorState { from: ["Up"]; when: pages.currentPage === 2; Lift { from: 1; to: 0 } }
        }

        PageSelector {
            id: pages
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: Style.margin }
            height: [stars.wantedHeight, wishes.wantedHeight, thanks.wantedHeight][currentPage]
            defaultPage: 0

            Page {
                id: stars
                TitleText { width: parent.width; TextTranslator { textId: "title_rate_us" } }
                BodyText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    TextTranslator { textId: "msg_rate_us" }
                }
                Row {
                    id: row
                    width: parent.width
                    layoutDirection: Qt.RightToLeft
                    Repeater {
                        model: popup.starCount
                        Star { number: index + 1 }
                    }
                }
                TextButton {
                    id: submit
                    objectName: "SubmitButton"
                    width: parent.width
                    colors: Style.goldPlate
                    TextTranslator { textId: "lbl_rate_submit" }
                }
                Later {}
            }
            Page {
                id: wishes
                TitleText { width: parent.width; TextTranslator { textId: "title_rate_comment" } }
                BodyText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    TextTranslator { textId: "msg_rate_comment" }
                }
                CommentBox {
                    id: wish
                    objectName: "Comment"
                    width: parent.width
                    height: 3 * Style.touchHeight
                    charLimit: 200
                    TextTranslator { textId: "lbl_rate_comment"; property: "placeholder" }
                }
                TextButton {
                    id: send
                    objectName: "CommentButton"
                    width: parent.width
                    colors: Style.goldPlate
                    TextTranslator { textId: "lbl_rate_send" }
                }
                Later {}
            }
            Page {
                id: thanks
                Drawing {
                    anchors.horizontalCenter: parent.horizontalCenter
                    file: "Star"
                    width: 2 * Style.iconSize
                }
                TitleText { width: parent.width; TextTranslator { textId: "title_rate_thanks" } }
                BodyText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    TextTranslator { textId: "msg_rate_thanks" }
                }
                TextButton {
                    objectName: "ThanksButton"
                    width: parent.width
                    colors: Style.goldPlate
                    onClicked: popup.Close()
                    TextTranslator { textId: "lbl_ok" }
                }
            }
        }
    }
}
