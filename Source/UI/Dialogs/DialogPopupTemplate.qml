import QtQuick
import Olvex.Core
import Olvex.UI

DialogPopup {
    id: dialog

    anchors.fill: parent

    component Answer: BaseButton {
        id: answer

        property int button
        property string textId
        property PlateColors colors: Style.bluePlate

        visible: dialog.buttons & button
        width: Math.max(label.implicitWidth + 2 * Style.margin, 320)
        height: Style.touchHeight
        onClicked: dialog.CloseWithResult(button)

        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            gradient: Gradient {
                GradientStop { position: 0; color: answer.colors.top }
                GradientStop { position: 1; color: answer.colors.bottom }
            }
        }
        RtlText {
            id: label
            anchors.centerIn: parent
            color: answer.colors.text
            font { family: Style.titleFont; pixelSize: Style.buttonSize }
            TextTranslator { textId: answer.textId }
        }
    }

    Rectangle {
        anchors.fill: parent
        color: Style.shade
        MouseArea { anchors.fill: parent }
    }

    Rectangle {
        anchors.centerIn: parent
        width: parent.width - 2 * Style.margin
        height: content.height + 2 * Style.margin
        radius: Style.largeRadius
        border { width: Style.hairline; color: dialog.isError ? Style.danger : Style.panelEdge }
        gradient: Gradient {
            GradientStop { position: 0; color: Style.panelTop }
            GradientStop { position: 1; color: Style.panelBottom }
        }

        Column {
            id: content
            anchors.centerIn: parent
            width: parent.width - 2 * Style.margin
            spacing: Style.space

            RtlText {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
                text: dialog.title
                color: dialog.isError ? Style.danger : Style.gold
                font { family: Style.titleFont; pixelSize: Style.titleSize }
            }
            RtlText {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
                lineHeight: Style.lineHeight
                text: dialog.text
                color: Style.text
                font { family: Style.textFont; pixelSize: Style.textSize }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: Style.space
                Answer { button: DialogPopup.Ok; textId: "lbl_ok"; colors: Style.goldPlate }
                Answer { button: DialogPopup.Cancel; textId: "lbl_cancel" }
                Answer { button: DialogPopup.Yes; textId: "lbl_yes"; colors: Style.greenPlate }
                Answer { button: DialogPopup.No; textId: "lbl_no" }
                Answer { button: DialogPopup.Confirm; textId: "lbl_confirm"; colors: Style.goldPlate }
            }
            Text {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: text
                text: dialog.fileLine
                color: Style.faintText
                font { family: Style.textFont; pixelSize: Style.smallSize }
            }
        }
    }
}
