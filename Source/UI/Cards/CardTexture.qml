import QtQuick
import Olvex.UI

// Draws a whole card into one texture, which changes only when the card does. Off in Qt's software renderer,
// which would draw the texture again in every frame.
Item {
    // The scale at which the card is shown, so that its letters stay sharp.
    property real detail: 1

    layer {
        enabled: GraphicsInfo.api !== GraphicsInfo.Software && GraphicsInfo.api !== GraphicsInfo.Unknown
        mipmap: true
        smooth: true
        textureSize: Qt.size(Math.ceil(width * Style.sharpness * detail), Math.ceil(height * Style.sharpness * detail))
    }
}
