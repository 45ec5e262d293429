import QtQuick
import Olvex.Platform
import Olvex.UI

// A switch that shows whether something is on. The button around it handles the taps:
//
//     BaseButton { onClicked: popup.ToggleMusic(); Toggle { on: !popup.musicMuted } }
Item {
    id: toggle

    property bool on
    // From 0, off, to 1, on.
    property real way: on ? 1 : 0
    property bool isComplete

    // No animation for the initial value.
    Component.onCompleted: isComplete = true
    onOnChanged: if (isComplete) slide.Play(on ? "On" : "Off")

    width: 1.6 * height
    height: 0.6 * Style.touchHeight

    Rectangle {
        anchors.fill: parent
        radius: height / 2
        color: Style.well
        border { width: 2 * Style.hairline; color: Style.panelEdge }
    }
    Rectangle {
        anchors.fill: parent
        radius: height / 2
        opacity: toggle.way
        gradient: Gradient {
            GradientStop { position: 0; color: Style.grass }
            GradientStop { position: 1; color: Style.green }
        }
        border { width: 2 * Style.hairline; color: Style.greenPlate.lip }
    }
    Rectangle {
        // Persian is read from right to left, so "on" is on the left.
        x: Style.gap / 2 + (1 - toggle.way) * (parent.width - width - Style.gap)
        anchors.verticalCenter: parent.verticalCenter
        height: parent.height - Style.gap
        width: height
        radius: height / 2
        gradient: Gradient {
            GradientStop { position: 0; color: Style.text }
            GradientStop { position: 1; color: Style.quietText }
        }
    }

    Animator {
        id: slide
        AnimatorState {}
        AnimatorState {
            name: "On"
            Move { target: toggle; property: "way"; end: Style.quick; easing.type: Easing.OutCubic }
        }
        AnimatorState {
            name: "Off"
            Move {
                target: toggle; property: "way"
                from: 1; to: 0; end: Style.quick; easing.type: Easing.OutCubic
            }
        }
    }
}
