import QtQuick
import Olvex.UI

// Tells more about what it stands beside, in its upper corner.
IconButton {
    objectName: "InfoButton"
    anchors { left: parent.left; top: parent.top }
    plate { width: 108; height: 108; radius: 54 }
    plate.content: TitleText { anchors.centerIn: parent; text: "؟"; color: Style.text }
}
