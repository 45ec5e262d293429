import QtQuick
import Olvex.UI

// Covers the whole screen, also beside the game and under the phone's camera. Its parent must be as large as
// the game.
Item {
    anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
    width: Style.screen.width
    height: Style.screen.height
}
