import QtQuick
import Olvex.Core
import Olvex.UI

// The player's points in an event. With another `textId`, the number means what that text says.
Rectangle {
    property alias score: number.text
    property alias textId: words.textId

    width: 190
    height: 190
    radius: Style.radius
    color: Qt.alpha(Style.well, 0.55)

    RtlText {
        id: number
        anchors { left: parent.left; right: parent.right; bottom: label.top; leftMargin: Style.gap; rightMargin: Style.gap }
        horizontalAlignment: Text.AlignHCenter
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 24
        color: Style.goldLight
        font { family: Style.titleFont; pixelSize: 70 }
    }
    ShortText {
        id: label
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.gap }
        font.pixelSize: Style.smallSize
        TextTranslator { id: words; textId: "lbl_event_score" }
    }
}
