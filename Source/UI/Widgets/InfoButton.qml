import QtQuick
import Olvex.UI

// A button with a question mark, in the upper left corner of the item that it explains.
IconButton {
    objectName: "InfoButton"
    anchors { left: parent.left; top: parent.top }
    plate { width: 108; height: 108; radius: 54 }
    plate.content: TitleText { anchors.centerIn: parent; text: "؟"; color: Style.text }
}
