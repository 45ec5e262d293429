import QtQuick
import Olvex.UI

// Shows which button the keyboard would press. There is one frame for the whole game: it lies in that button, and so
// moves with it.
Rectangle {
    objectName: "FocusFrame"

    // Where the frame is while no button needs it.
    property Item home

    readonly property BaseButton button: Window.activeFocusItem as BaseButton
    readonly property bool isShown: button?.look === BaseButton.Selected

    parent: isShown ? button : home
    anchors.fill: parent
    z: 1
    visible: isShown
    radius: Style.radius
    color: "transparent"
    border { width: 2 * Style.hairline; color: Style.text }

    // Without it, the frame wouldn't be seen on the album's paper.
    Rectangle {
        anchors { fill: parent; margins: parent.border.width }
        radius: parent.radius - parent.border.width
        color: "transparent"
        border { width: Style.hairline; color: Style.night }
    }
}
