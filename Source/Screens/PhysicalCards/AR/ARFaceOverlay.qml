import QtQuick
import Olvex.Screens
import Olvex.UI

// A mask for the player's face in the camera's picture: the face of the last card's footballer.
PictureSlot {
    fillMode: Image.PreserveAspectFit
    ARSelfieFigure {}
}
