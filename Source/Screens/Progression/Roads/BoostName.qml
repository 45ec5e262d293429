import QtQuick
import Olvex.Core
import Olvex.UI

// Names something that levels raise, and its level: "Club income  Level 3".
Row {
    id: name

    property string titleId
    property string levelName
    property int fontSize: Style.smallSize

    layoutDirection: Qt.RightToLeft
    spacing: Style.gap

    component Part: ShortText {
        font.pixelSize: name.fontSize
    }
    Part { color: Style.quietText; TextTranslator { textId: name.titleId } }
    Part { text: name.levelName }
}
