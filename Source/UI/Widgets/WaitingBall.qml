import QtQuick
import Olvex.Core
import Olvex.UI

// A ball that bounces at the bottom of the screen while the player has to wait.
Item {
    anchors { bottom: parent.bottom; bottomMargin: Style.section; horizontalCenter: parent.horizontalCenter }
    width: parent.width
    height: 2.5 * Style.iconSize

    Bounce { id: bounce }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: label.top; verticalCenterOffset: -Style.space }
        width: ball.width * (0.85 - 0.45 * bounce.lift)
        height: Style.gap
        radius: height / 2
        color: Style.shadow
    }
    Drawing {
        id: ball
        file: "Ball"
        width: Style.iconSize
        anchors.horizontalCenter: parent.horizontalCenter
        rotation: bounce.turn
        y: label.y - Style.space - width - Style.iconSize * bounce.lift
    }
    TitleText {
        id: label
        width: parent.width
        anchors.bottom: parent.bottom
        color: Style.text
        font.pixelSize: Style.textSize
        // The first loading screen appears before the texts are loaded.
        TextTranslator { textId: "lbl_loading"; fallback: "داریم گرم می‌کنیم…" }
    }
}
