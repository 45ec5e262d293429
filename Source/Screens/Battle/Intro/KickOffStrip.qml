import QtQuick
import Olvex.Core
import Olvex.UI

// Who begins.
Rectangle {
    id: strip

    property bool isOwn: false

    height: 210
    gradient: Gradient {
        orientation: Gradient.Horizontal
        GradientStop { position: 0; color: "#00071630" }
        GradientStop { position: 0.2; color: "#f20b2547" }
        GradientStop { position: 0.8; color: "#f20b2547" }
        GradientStop { position: 1; color: "#00071630" }
    }
    TitleText {
        anchors.centerIn: parent
        width: parent.width - 2 * Style.margin
        font.pixelSize: 92
        TextTranslator { textId: strip.isOwn ? "lbl_you_kick_off" : "lbl_opponent_kicks_off" }
    }
}
