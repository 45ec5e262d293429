import QtQuick
import Olvex.UI

// A text about what cards can do, with its icons in the line. Texts that players write have no place here.
//
//     IconText { width: parent.width; tagged: ability }
BodyText {
    id: text

    property alias tagged: tags.text

    textFormat: Text.RichText
    text: tags.richText

    IconTags {
        id: tags
        height: text.font.pixelSize
    }
}
