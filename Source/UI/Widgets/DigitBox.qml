import QtQuick
import Olvex.UI

// An input field for a number of known length. Each digit replaces a dash, from left to right.
//
//     DigitBox { charLimit: 5 }
InputField {
    id: field

    // The width of a digit.
    readonly property real place: Math.min(1.5 * Style.textSize, (width - 2 * Style.space) / charLimit)

    implicitWidth: charLimit * 1.5 * Style.textSize + 2 * Style.space
    implicitHeight: Style.touchHeight
    contentType: InputField.Number
    farsi: false
    input: line

    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Style.well
        visible: !field.readOnly
        border { width: 2 * Style.hairline; color: line.activeFocus ? Style.gold : Style.panelEdge }
    }
    // Handles caret and selection. Its own Latin digits are transparent, and spaced like the visible ones.
    TextInput {
        id: line
        anchors.fill: parent
        leftPadding: (width - field.charLimit * field.place) / 2
        horizontalAlignment: TextInput.AlignLeft
        verticalAlignment: Text.AlignVCenter
        autoScroll: false
        readOnly: field.readOnly
        activeFocusOnTab: !readOnly
        color: "transparent"
        selectionColor: Style.gold
        selectedTextColor: "transparent"
        font { family: Style.textFont; pixelSize: Style.textSize; letterSpacing: field.place - digit.advanceWidth }
        cursorDelegate: Rectangle {
            width: Style.hairline
            color: Style.gold
            visible: line.cursorVisible
        }
    }
    TextMetrics {
        id: digit
        text: "0"
        font { family: Style.textFont; pixelSize: Style.textSize }
    }
    Repeater {
        model: field.charLimit

        ShortText {
            readonly property string digit: field.text.charAt(index)
            readonly property bool isSelected: index >= line.selectionStart && index < line.selectionEnd

            x: line.leftPadding + index * field.place
            width: field.place
            anchors.verticalCenter: parent.verticalCenter
            horizontalAlignment: Text.AlignHCenter
            text: digit || "-"
            color: !digit ? Style.faintText : isSelected ? Style.goldPlate.text : field.readOnly ? Style.quietText : Style.text
            font.pixelSize: Style.textSize * 1.15
        }
    }
}
