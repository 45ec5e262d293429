import Olvex.UI

// A text about what cards can do, with its icons in the line. Not for texts that players write: they could
// contain tags.
TaggedText {
    color: Style.text
    lineHeight: Style.lineHeight
    sharpness: Style.sharpness
    pixelsPerUnit: Style.pixelsPerUnit
    font { family: Style.textFont; pixelSize: Style.textSize }
}
