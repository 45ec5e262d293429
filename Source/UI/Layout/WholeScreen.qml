import QtQuick
import Olvex.UI

// Covers the whole screen, also beside the game and under the phone's camera. Its parent must be as large as
// the game.
Item {
    x: parent ? (parent.width - width) / 2 : 0
    anchors.bottom: parent.bottom
    width: Style.screen.width
    height: Style.screen.height
}
