import QtQuick
import Olvex.Core
import Olvex.UI

// Running text, as opposed to the headings of `TitleText`.
RtlText {
    wrapMode: Text.Wrap
    lineHeight: Style.lineHeight
    // In the middle, the text would be lowered by half of the space that `lineHeight` adds.
    verticalAlignment: fontSizeMode === Text.FixedSize ? Text.AlignTop : Text.AlignVCenter
    color: Style.text
    font { family: Style.textFont; pixelSize: Style.textSize }
}
