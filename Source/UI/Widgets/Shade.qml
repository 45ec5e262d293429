import QtQuick
import Olvex.UI

// Darkens what lies behind a window and keeps the player's fingers off it.
Rectangle {
    anchors.fill: parent
    color: Style.shade

    MouseArea {
        anchors.fill: parent
        acceptedButtons: Qt.AllButtons
        onWheel: wheel => wheel.accepted = true
    }
}
