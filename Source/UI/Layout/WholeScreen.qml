import QtQuick
import Olvex.UI

// Stands in something as large as the game, and reaches from there to the edges of the screen, also under its camera.
Item {
    anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
    width: Style.screen.width
    height: Style.screen.height
}
