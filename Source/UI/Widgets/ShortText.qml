import Olvex.Core
import Olvex.UI

// A name, a number, a caption: a text that usually has one line. `BodyText` is for sentences, `TitleText` for headings.
RtlText {
    color: Style.text
    font { family: Style.textFont; pixelSize: Style.textSize }
}
