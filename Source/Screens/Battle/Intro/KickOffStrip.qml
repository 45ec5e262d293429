import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// Announces who kicks off.
GoldenStrip {
    id: strip

    property bool isOwn: false

    height: 210

    TitleText {
        anchors.centerIn: parent
        width: parent.width - 2 * Style.margin
        font.pixelSize: 92
        TextTranslator { textId: strip.isOwn ? "lbl_you_kick_off" : "lbl_opponent_kicks_off" }
    }
}
