import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// A ball that bounces at the foot of the screen while the player has to wait.
Item {
    id: waiting

    property real lift: 0

    anchors { bottom: parent.bottom; bottomMargin: Style.section; horizontalCenter: parent.horizontalCenter }
    width: parent.width
    height: 2.5 * Style.iconSize

    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: label.top; verticalCenterOffset: -Style.space }
        width: ball.width * (0.85 - 0.45 * waiting.lift)
        height: Style.gap
        radius: height / 2
        color: Style.shadow
    }
    Drawing {
        id: ball
        file: "Ball"
        width: Style.iconSize
        anchors.horizontalCenter: parent.horizontalCenter
        y: label.y - Style.space - width - Style.iconSize * waiting.lift
    }
    TitleText {
        id: label
        width: parent.width
        anchors.bottom: parent.bottom
        color: Style.text
        font.pixelSize: Style.textSize
        // The first one appears before the texts are there.
        TextTranslator { textId: "lbl_loading"; fallback: "داریم گرم می‌کنیم..." }
    }

    Animator {
        AnimatorState {
            loops: true
            Track {
                target: waiting
                property: "lift"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.36; value: 1.0; easing.type: Easing.OutQuad }
                TrackKey { at: 0.72; value: 0.0; easing.type: Easing.InQuad }
            }
            Track {
                target: ball
                property: "rotation"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.72; value: 144.0 }
            }
        }
    }
}
