import QtQuick
import Olvex.Core
import Olvex.UI

// What is read at leisure.
RtlText {
    wrapMode: Text.Wrap
    lineHeight: Style.lineHeight
    color: Style.text
    font { family: Style.textFont; pixelSize: Style.textSize }
}
