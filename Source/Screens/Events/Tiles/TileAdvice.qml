import QtQuick
import Olvex.Core
import Olvex.UI

// What the player lacks for points or chances, in the place of a `TileScore`.
Rectangle {
    property alias textId: words.textId

    width: 190
    height: 190
    radius: Style.radius
    color: Qt.alpha(Style.well, 0.55)

    RtlText {
        anchors { fill: parent; margins: Style.gap / 2 }
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        wrapMode: Text.Wrap
        color: Style.text
        font { family: Style.textFont; pixelSize: Style.smallSize }
        TextTranslator { id: words }
    }
}
