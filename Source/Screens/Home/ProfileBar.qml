import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// The button that opens the level road, with the player's name, level and avatar. While a reward waits on that road, the
// avatar beats like a heart.
BaseButton {
    id: bar

    property string userName
    property string levelName
    property string avatar
    property bool hasReward

    width: 560
    height: 150
    pushScale: 0.97
    sound: Sounds.click

    Rectangle {
        anchors { fill: parent; rightMargin: 70; topMargin: 22; bottomMargin: 22 }
        radius: height / 2
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 1; color: Qt.alpha(Style.well, 0.85) }
        }
    }
    Rectangle {
        id: wave
        anchors.fill: portrait
        radius: width / 2
        color: "transparent"
        border { width: 7; color: Style.gold }
        opacity: 0
    }
    Portrait {
        id: portrait
        objectName: "Portrait"
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 146
        border { width: 8; color: bar.hasReward ? Style.gold : Style.panelEdge }
        address: bar.avatar

        BadgeDot {
            objectName: "LevelBadge"
            anchors { horizontalCenter: parent.right; verticalCenter: parent.top; horizontalCenterOffset: -20; verticalCenterOffset: 20 }
            visible: bar.hasReward
        }
    }
    RtlText {
        anchors { right: portrait.left; rightMargin: Style.space; verticalCenter: parent.verticalCenter; verticalCenterOffset: -26 }
        width: Math.min(implicitWidth, 370)
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 26
        color: Style.text
        text: bar.userName
        font { family: Style.titleFont; pixelSize: 50 }
    }
    ShortText {
        anchors { right: portrait.left; rightMargin: Style.space; verticalCenter: parent.verticalCenter; verticalCenterOffset: 41 }
        color: Style.quietText
        text: bar.levelName
        font.pixelSize: 32
    }
    Animator {
        AnimatorState {
            when: !bar.hasReward
            Track { target: portrait; property: "scale"; TrackKey { value: 1.0 } }
            Track { target: wave; property: "opacity"; TrackKey { value: 0.0 } }
        }
        AnimatorState {
            name: "Claimable"
            when: bar.hasReward
            loops: true
            halfRate: true
            duration: 2.2
            Track {
                target: portrait
                property: "scale"
                TrackKey { at: 0; value: 1.0 }
                TrackKey { at: 0.14; value: 1.1; easing.type: Easing.OutQuad }
                TrackKey { at: 0.3; value: 1.0; easing.type: Easing.InQuad }
                TrackKey { at: 0.42; value: 1.14; easing.type: Easing.OutQuad }
                TrackKey { at: 0.66; value: 1.0; easing.type: Easing.InQuad }
            }
            Move { target: wave; property: "scale"; from: 1; to: 1.3; start: 0.42; end: 1.3; easing.type: Easing.OutCubic }
            Move { target: wave; property: "opacity"; from: 1; to: 0; start: 0.42; end: 1.3; easing.type: Easing.InQuad }
        }
    }
}
