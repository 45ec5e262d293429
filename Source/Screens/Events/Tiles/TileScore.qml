import QtQuick
import Olvex.Core
import Olvex.UI

// The points that the player has made so far.
Column {
    property alias score: number.text

    RtlText {
        id: number
        anchors.horizontalCenter: parent.horizontalCenter
        color: Style.goldLight
        font { family: Style.titleFont; pixelSize: 96 }
    }
    RtlText {
        anchors.horizontalCenter: parent.horizontalCenter
        color: Style.text
        font { family: Style.textFont; pixelSize: Style.smallSize }
        TextTranslator { textId: "lbl_event_score" }
    }
}
