import QtQuick
import Olvex.Screens
import Olvex.UI

// A mask for the player's face in the camera's picture: the footballer of the card that was scanned last. Nothing uses it
// yet.
PictureSlot {
    fillMode: Image.PreserveAspectFit
    ARSelfieFigure {}
}
