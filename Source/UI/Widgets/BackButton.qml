import QtQuick
import Olvex.UI

// The back button, at the bottom where a thumb reaches it. Contents that scroll behind it fade out.
Item {
    id: foot

    property color sky: Style.night

    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    height: Style.touchHeight + 2 * Style.space

    Rectangle {
        x: (foot.width - width) / 2
        anchors.bottom: parent.bottom
        width: Style.screen.width
        height: 1.3 * parent.height
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 0.5; color: Qt.alpha(foot.sky, 0.8) }
            GradientStop { position: 1; color: foot.sky }
        }
    }
    IconButton {
        anchors { left: parent.left; bottom: parent.bottom; margins: Style.space }
        file: "Collection/Arrow"
        drawing.rotation: 180
        MenuBackButton {}
    }
}
