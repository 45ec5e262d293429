import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The card alone, as large as the screen allows.
Card3DView {
    id: popup

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    room: Qt.rect(0, 0, width, height - Style.touchHeight)
    behind: [
        Shade { opacity: popup.light; night: 0.85 },
        Picture {
            anchors.centerIn: parent
            width: 1.5 * popup.width
            height: width
            sourceSize.width: Style.raysWidth
            source: "qrc:/Assets/Pictures/Rays.svg"
            asynchronous: true
            color: Style.panelEdge
            opacity: 0.3 * popup.light
        }
    ]

    CloseButton {
        anchors { horizontalCenter: popup.horizontalCenter; verticalCenter: undefined; verticalCenterOffset: 0; horizontalCenterOffset: 0; bottom: popup.bottom; bottomMargin: Style.space }
        opacity: popup.light
        onClicked: popup.BackPressed()
    }
}
