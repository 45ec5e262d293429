import QtQuick

// What the player sees while the game has no screens yet: its name over the pitch.
Item {
    id: scene

    StadiumBackdrop {
        anchors.fill: parent
    }
    GameTitle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height * 0.17
        size: Math.min(parent.width * 0.26, parent.height * 0.15)
    }
}
