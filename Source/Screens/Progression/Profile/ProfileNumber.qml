import QtQuick
import Olvex.Core
import Olvex.UI

// One of the player's numbers, with a picture and a caption.
Rectangle {
    id: tile

    property string textId
    property string picture
    property alias value: number.text

    height: 190
    radius: Style.radius
    color: Qt.alpha(Style.well, 0.75)
    border { width: Style.hairline; color: Qt.alpha(Style.panelEdge, 0.4) }

    TitleText {
        id: number
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.gap }
        color: Style.text
        lineHeight: 0.72
        font.pixelSize: 84
    }
    Drawing {
        anchors { right: parent.right; top: parent.top; margins: Style.gap }
        visible: tile.picture !== ""
        file: tile.picture
        width: 64
    }
    ShortText {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.gap }
        width: parent.width - 2 * Style.gap
        horizontalAlignment: Text.AlignHCenter
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 22
        color: Style.quietText
        font.pixelSize: Style.smallSize
        TextTranslator { textId: tile.textId }
    }
}
