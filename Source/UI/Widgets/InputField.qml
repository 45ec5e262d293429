import QtQuick
import Olvex.Core
import Olvex.UI

// A line that the player writes: `InputField { placeholder: "…"; input.maximumLength: 20 }`.
Rectangle {
    id: field

    property string placeholder
    readonly property alias input: input
    property alias text: input.text

    implicitWidth: 640
    implicitHeight: Style.touchHeight
    radius: Style.radius
    color: Style.well
    border { width: 2 * Style.hairline; color: input.activeFocus ? Style.gold : Style.panelEdge }

    TextInput {
        id: input
        anchors { fill: parent; leftMargin: Style.space; rightMargin: Style.space }
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        clip: true
        color: Style.text
        selectionColor: Style.gold
        selectedTextColor: Style.goldPlate.text
        font { family: Style.textFont; pixelSize: Style.textSize }
    }
    BodyText {
        anchors.fill: input
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        visible: !input.text && !input.preeditText
        text: field.placeholder
        color: Style.faintText
    }
    BaseButton {
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 0.7 * parent.height
        height: parent.height
        TextClearButton { inputField: input }
        TitleText {
            anchors.centerIn: parent
            text: "×"
            color: Style.quietText
            font.family: Style.textFont
        }
    }
}
