import QtQuick
import Olvex.UI

// The stadium and the game's name above it: what lies behind all screens on the way into the game.
Item {
    StadiumBackdrop {
        anchors.fill: parent
    }
    GameTitle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height * 0.14
        width: Math.min(parent.width * 0.72, parent.height * 0.42)
    }
}
