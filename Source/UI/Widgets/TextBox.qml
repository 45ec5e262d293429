import QtQuick
import Olvex.Core
import Olvex.UI

// The usual `InputField`: `TextBox { placeholder: "…"; charLimit: 20 }`. A long text gets smaller letters.
InputField {
    id: field

    property int smallestSize: Style.smallSize
    readonly property alias isWriting: line.activeFocus

    implicitWidth: 640
    implicitHeight: Style.touchHeight
    input: line

    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Style.well
        opacity: field.readOnly ? 0.5 : 1
        border { width: 2 * Style.hairline; color: line.activeFocus ? Style.gold : Style.panelEdge }
    }
    TextInput {
        id: line
        anchors { fill: parent; leftMargin: clear.width; rightMargin: clear.width }
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        clip: true
        readOnly: field.readOnly
        activeFocusOnTab: !readOnly
        color: field.readOnly ? Style.quietText : Style.text
        selectionColor: Style.gold
        selectedTextColor: Style.goldPlate.text
        font.family: Style.textFont
        font.pixelSize: Math.max(field.smallestSize, Math.min(1, width / whole.advanceWidth) * Style.textSize)
    }
    TextMetrics {
        id: whole
        text: line.wrapMode === TextInput.NoWrap ? line.displayText : ""
        font { family: Style.textFont; pixelSize: Style.textSize }
    }
    BodyText {
        anchors.fill: line
        horizontalAlignment: Text.AlignHCenter
        fontSizeMode: Text.HorizontalFit
        wrapMode: Text.NoWrap
        visible: !field.text
        text: field.placeholder
        color: Style.faintText
    }
    Item {
        id: clear
        width: 0.7 * Math.min(parent.height, Style.touchHeight)
        height: parent.height
        visible: !field.readOnly

        BaseButton {
            id: cross
            anchors.centerIn: parent
            width: Math.max(parent.width, Style.iconSize)
            height: Math.max(parent.height, Style.iconSize)
            TextClearButton { inputField: field }
            TitleText {
                anchors.centerIn: parent
                text: "×"
                color: Style.quietText
                font.family: Style.textFont
            }
        }
    }
}
