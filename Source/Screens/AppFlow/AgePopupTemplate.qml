import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

AgePopup {
    id: popup

    // Both from 0 to 1. At first the window is in the middle of the screen. When the form opens, it moves to the top, to
    // leave room for the keyboard. With each answer the gift box opens a little more.
    property real rise: 0
    property real opening: 0
    readonly property int answers: age.hasNumber + province.hasSelection

    onAnswersChanged: lidMotion.Play("Answers" + answers)

    component Question: Column {
        property alias question: question.data

        width: parent.width
        spacing: Style.gap

        ShortText {
            id: question
            width: parent.width
        }
    }

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    confirmButton: confirm
    ageNumeric: age
    stateComboBox: province
    state: pages
    rewards: [gold, cornerFlags, gems]

    Shade {}
    Item {
        id: window
        width: parent.width
        height: panel.y + panel.height
        y: (1 - popup.rise) * (parent.height - height) / 2 + popup.rise * Style.gap

        Rays {
            anchors.centerIn: gift
            width: 3 * gift.width
            opacity: 0.6 + 0.4 * popup.opening
        }
        Item {
            id: gift
            anchors { horizontalCenter: parent.horizontalCenter; bottom: panel.top; bottomMargin: -Style.gap }
            width: 2.2 * Style.iconSize
            height: box.height
            transformOrigin: Item.Bottom

            Drawing {
                id: box
                file: "Present/Box"
                width: parent.width
            }
            Drawing {
                file: "Present/Lid"
                width: parent.width
                y: -width * (0.26 + 0.2 * popup.opening)
                rotation: 16 * popup.opening
            }
        }
        PopupPanel {
            id: panel
            x: Style.margin
            y: 2.6 * Style.iconSize
            width: parent.width - 2 * Style.margin
            height: info.height + popup.rise * (form.height - info.height) + 2 * Style.margin

            PageSelector {
                id: pages
                anchors { fill: parent; margins: Style.margin }

                Column {
                    id: info
                    objectName: "Info"
                    width: parent.width
                    spacing: Style.space

                    TitleText {
                        width: parent.width
                        TextTranslator { textId: "lbl_present_title" }
                    }
                    BodyText {
                        width: parent.width
                        horizontalAlignment: Text.AlignHCenter
                        TextTranslator { textId: "lbl_present_info" }
                    }
                    Row {
                        anchors.horizontalCenter: parent.horizontalCenter
                        layoutDirection: Qt.RightToLeft
                        spacing: Style.space
                        SimpleReward { id: gold }
                        SimpleReward { id: cornerFlags }
                        SimpleReward { id: gems }
                    }
                    TextButton {
                        objectName: "UnwrapButton"
                        anchors.horizontalCenter: parent.horizontalCenter
                        colors: Style.goldPlate
                        onClicked: pages.SetPage("Main")
                        TextTranslator { textId: "lbl_present_open" }
                    }
                }
                Column {
                    id: form
                    objectName: "Main"
                    width: parent.width
                    spacing: Style.space

                    Question {
                        question: TextTranslator { textId: "lbl_your_age" }
                        NumberBox {
                            id: age
                            width: parent.width
                            minNumber: 5
                        }
                    }
                    Question {
                        z: 1
                        question: TextTranslator { textId: "lbl_your_province" }
                        DropDown {
                            id: province
                            width: parent.width
                            TextTranslator { textId: "lbl_province"; property: "placeholderText" }
                        }
                    }
                    TextButton {
                        id: confirm
                        width: parent.width
                        colors: popup.answers === 2 ? Style.goldPlate : Style.bluePlate
                        TextTranslator { textId: "lbl_present_claim" }
                    }
                }
            }
            CloseButton { onClicked: popup.CloseButton_OnClick() }
        }
    }

    PopupEntrance { panel: window }
    // The gift box shakes now and then.
    Animator {
        AnimatorState {
            loops: true
            duration: 2.4
            Track {
                target: gift
                property: "rotation"
                TrackKey { at: 1.2; value: 0.0 }
                TrackKey { at: 1.3; value: -6.0 }
                TrackKey { at: 1.4; value: 6.0 }
                TrackKey { at: 1.5; value: -4.0 }
                TrackKey { at: 1.6; value: 3.0 }
                TrackKey { at: 1.7; value: 0.0 }
            }
        }
    }
    Animator {
        AnimatorState {}
        AnimatorState {
            name: "Form"
            when: pages.currentPage === 1
            Move { target: popup; property: "rise"; end: Style.calm; easing.type: Easing.OutCubic }
        }
    }
    component Lid: AnimatorState {
        id: lid

        property real from
        property real to

        Move {
            target: popup; property: "opening"
            from: lid.from; to: lid.to; end: Style.calm; easing.type: Easing.OutBack
        }
    }
    Animator {
        id: lidMotion
        AnimatorState {}
        Lid { name: "Answers0"; from: 0.4; to: 0 }
        Lid { name: "Answers1"; from: 0; to: 0.4 }
        Lid { name: "Answers2"; from: 0.4; to: 1 }
    }
}
