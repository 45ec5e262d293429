import QtQuick
import Olvex.UI

// A card's whole face. A graphics card keeps it as one texture, and draws it again only after a change. Qt's software
// renderer would do so in every frame.
Item {
    property real detail: 1

    layer {
        enabled: GraphicsInfo.api !== GraphicsInfo.Software && GraphicsInfo.api !== GraphicsInfo.Unknown
        mipmap: true
        smooth: true
        textureSize: Qt.size(Math.ceil(width * Style.sharpness * detail), Math.ceil(height * Style.sharpness * detail))
    }
}
