import QtQuick
import Olvex.Core
import Olvex.UI

// The points that the player has made so far.
Rectangle {
    property alias score: number.text

    width: 190
    height: 190
    radius: Style.radius
    color: Qt.alpha(Style.well, 0.55)

    RtlText {
        id: number
        anchors { horizontalCenter: parent.horizontalCenter; bottom: label.top }
        color: Style.goldLight
        font { family: Style.titleFont; pixelSize: 70 }
    }
    RtlText {
        id: label
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.gap }
        color: Style.text
        font { family: Style.textFont; pixelSize: Style.smallSize }
        TextTranslator { textId: "lbl_event_score" }
    }
}
