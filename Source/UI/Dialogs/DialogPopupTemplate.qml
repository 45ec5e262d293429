import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

DialogPopup {
    id: dialog

    readonly property int answers: [1, 2, 4, 8, 16].filter(button => buttons & button).length

    component Answer: TextButton {
        property int button

        visible: dialog.buttons & button
        width: Math.min(implicitWidth * 1.4, (content.width + Style.space) / dialog.answers - Style.space)
        onClicked: dialog.CloseWithResult(button)
    }

    anchors.fill: parent

    PopupWindow {
        id: window
        hasCloseButton: false
        openSound: dialog.isError ? Sounds.error : Sounds.open
        height: content.height + badge.height / 2 + Style.space + Style.margin
        edge: dialog.isError ? Style.danger : Style.panelEdge

        Column {
            id: content
            anchors { bottom: parent.bottom; bottomMargin: Style.margin; horizontalCenter: parent.horizontalCenter }
            width: parent.width - 2 * Style.margin
            spacing: Style.space

            TitleText {
                width: parent.width
                text: dialog.title
            }
            LongText {
                width: parent.width
                room: 0.55 * dialog.height
                window: window
                text: dialog.text
            }
            Item {
                width: 1
                height: Style.gap
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                layoutDirection: Qt.RightToLeft
                spacing: Style.space
                Answer { objectName: "Ok"; button: DialogPopup.Ok; colors: Style.goldPlate; TextTranslator { textId: "lbl_ok" } }
                Answer { button: DialogPopup.Yes; colors: Style.greenPlate; TextTranslator { textId: "lbl_yes" } }
                Answer { button: DialogPopup.Confirm; colors: Style.goldPlate; TextTranslator { textId: "lbl_confirm" } }
                Answer { button: DialogPopup.No; TextTranslator { textId: "lbl_no" } }
                Answer { button: DialogPopup.Cancel; TextTranslator { textId: "lbl_cancel" } }
            }
            BodyText {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: text
                text: dialog.fileLine
                farsi: false
                color: Style.faintText
                font.pixelSize: Style.smallSize
            }
        }
        Drawing {
            id: badge
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top }
            width: Style.badgeSize
            file: dialog.isError ? "Cards" : "Ball"
        }
    }

    Animator {
        AnimatorState {
            Move { target: badge; property: "rotation"; from: -160; to: 0; end: 0.5; easing.type: Easing.OutCubic }
        }
    }
}
