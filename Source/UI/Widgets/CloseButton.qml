import QtQuick
import Olvex.UI

// Closes a window, at its upper corner: `PopupPanel { CloseButton { onClicked: popup.Close() } }`.
IconButton {
    objectName: "CloseButton"
    anchors { horizontalCenter: parent.left; verticalCenter: parent.top; horizontalCenterOffset: Style.space; verticalCenterOffset: Style.space }
    // The window plays its own sound when it closes.
    sound: null
    colors: Style.redPlate
    file: "Close"
    plate { width: Style.iconSize; height: Style.iconSize }
    drawing.width: 0.5 * Style.iconSize
}
