import QtQuick
import Olvex.UI

// A part of a page as it was at one moment: `PagePrint { printed: page; sourceRect: … }`. It takes a frame.
ShaderEffectSource {
    property Item printed: null
    property bool isDone: false

    sourceItem: printed
    live: false
    textureSize: Qt.size(Math.ceil(width * Style.sharpness), Math.ceil(height * Style.sharpness))
    onSourceItemChanged: {
        isDone = false
        if (sourceItem) scheduleUpdate()
    }
    onScheduledUpdateCompleted: isDone = sourceItem !== null
}
