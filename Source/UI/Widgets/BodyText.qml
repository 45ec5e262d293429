import QtQuick
import Olvex.UI

// Running text, with some space below each line, the last one included.
ShortText {
    wrapMode: Text.Wrap
    lineHeight: Style.lineHeight
    // In the middle, the text would be lowered by half of the space that `lineHeight` adds.
    verticalAlignment: fontSizeMode === Text.FixedSize ? Text.AlignTop : Text.AlignVCenter
}
