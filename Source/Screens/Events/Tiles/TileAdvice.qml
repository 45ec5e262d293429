import QtQuick
import Olvex.Core
import Olvex.UI

// A text in the place of a `TileScore`: how the player can get points or chances.
Rectangle {
    property alias textId: words.textId

    width: 190
    height: 190
    radius: Style.radius
    color: Qt.alpha(Style.well, 0.55)

    ShortText {
        anchors { fill: parent; margins: Style.gap / 2 }
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        font.pixelSize: Style.smallSize
        TextTranslator { id: words }
    }
}
