import QtQuick
import Olvex.Core
import Olvex.UI

// Takes several lines of text: Enter begins a new one. A `TextBox` has only one line.
Rectangle {
    id: box

    property int charLimit
    property string placeholder
    readonly property alias text: lines.text

    radius: Style.radius
    color: Style.well
    border { width: 2 * Style.hairline; color: lines.activeFocus ? Style.gold : Style.panelEdge }

    Item {
        id: view
        anchors { fill: parent; margins: Style.space }
        clip: true

        TextEdit {
            id: lines
            // The line that the player writes stays in sight.
            y: Math.min(0, view.height - cursorRectangle.y - cursorRectangle.height)
            width: view.width
            height: Math.max(view.height, contentHeight)
            wrapMode: TextEdit.Wrap
            color: Style.text
            selectionColor: Style.gold
            selectedTextColor: Style.goldPlate.text
            font { family: Style.textFont; pixelSize: Style.textSize }
            onTextChanged: {
                if (length <= box.charLimit) return;
                const from = cursorPosition - (length - box.charLimit);
                const isHalfEmoji = /[\uDC00-\uDFFF]/.test(text[from]);
                remove(isHalfEmoji ? from - 1 : from, cursorPosition);
            }
        }
        BodyText {
            width: view.width
            horizontalAlignment: Text.AlignRight
            visible: !lines.text && !lines.preeditText
            text: box.placeholder
            color: Style.faintText
        }
    }
    // A `TextEdit` would also open the keyboard at an accidental second tap, and Tab wouldn't reach it.
    BaseButton {
        anchors.fill: parent
        visible: !lines.activeFocus
        pushScale: 1
        onClicked: lines.forceActiveFocus()
    }
}
