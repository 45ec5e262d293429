import QtQuick
import Olvex.UI

// A player's face in a ring:
//
//     Portrait { width: 120; border { width: 8; color: Style.gold } address: player.avatar }
Rectangle {
    id: portrait

    property alias address: face.address

    height: width
    radius: width / 2
    color: Style.well

    PlayerFace {
        id: face
        // Lies on the ring's inner edge. Otherwise a dark line would show between the two.
        anchors { fill: parent; margins: portrait.border.width - 1 }
    }
}
