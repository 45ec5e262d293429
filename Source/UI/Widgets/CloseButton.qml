import QtQuick
import Olvex.UI

// Closes a window, at its upper corner: `PopupPanel { CloseButton { onClicked: popup.Close() } }`.
BaseButton {
    id: button

    anchors { horizontalCenter: parent.left; verticalCenter: parent.top; horizontalCenterOffset: Style.space; verticalCenterOffset: Style.space }
    width: Style.touchHeight
    height: Style.touchHeight

    Plate {
        anchors.centerIn: parent
        width: Style.iconSize
        height: Style.iconSize
        colors: Style.redPlate
        pressed: button.look === BaseButton.Pressed

        Drawing {
            anchors.centerIn: parent
            file: "Close"
            width: 0.5 * Style.iconSize
        }
    }
}
