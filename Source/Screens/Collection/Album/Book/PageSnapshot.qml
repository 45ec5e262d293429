import QtQuick
import Olvex.UI

// A snapshot of a part of a page, complete one frame later (`isDone`): `PageSnapshot { printed: page; sourceRect: … }`.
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
