import QtQuick
import Olvex.Screens
import Olvex.UI

// The face that somebody wears before a camera: that of the last card's footballer.
PictureSlot {
    fillMode: Image.PreserveAspectFit
    ARSelfieFigure {}
}
