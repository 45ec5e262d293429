import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The coach, and in front of him the box with his words.
Item {
    id: box

    property TutorialDialogue dialogue
    property real coachWidth: 540
    property real textSize: 54
    readonly property alias coach: coach

    x: Style.space
    width: parent.width - 2 * Style.space
    height: coach.height - 0.14 * coach.height + bubble.height

    Coach {
        id: coach
        x: Style.space
        width: box.coachWidth
    }
    PointerItem {
        id: bubble
        anchors.bottom: parent.bottom
        width: parent.width
        height: 2 * 1.25 * box.textSize + 2 * Style.space + Style.gap

        Panel {
            anchors.fill: parent
            edge: Style.gold
            colors: PlateColors { top: "#ffffff"; bottom: "#dbe8f7" }
        }
        RtlText {
            id: words
            anchors { fill: parent; leftMargin: Style.margin; rightMargin: Style.margin; topMargin: Style.gap; bottomMargin: Style.gap }
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            lineHeight: 0.85
            color: Style.night
            text: box.dialogue.text
            font { family: Style.titleFont; pixelSize: box.textSize }
        }
        // Jumps while the scenario waits for a tap.
        Drawing {
            id: ball
            anchors { horizontalCenter: parent.left; horizontalCenterOffset: Style.margin }
            width: 76
            y: parent.height - height / 2 - 46 * ball.jump
            visible: box.dialogue.takesTap
            file: "Ball"

            property real jump: 0
        }
    }

    Connections {
        target: box.dialogue
        function onSaid() {
            if (box.visible) entrance.Play("Speak");
        }
    }
    Animator {
        id: entrance
        AnimatorState {
            name: "Speak"
            Move { target: bubble; property: "scale"; from: 0.8; end: 0.28; easing.type: Easing.OutBack }
            Move { target: bubble; property: "opacity"; end: 0.12 }
            Move { target: coach; property: "y"; from: 90; to: 0; end: 0.3; easing.type: Easing.OutBack }
        }
    }
    Animator {
        AnimatorState {
            loops: true
            Track {
                target: ball
                property: "jump"
                TrackKey { value: 0.0 }
                TrackKey { at: 0.35; value: 1.0; easing.type: Easing.OutQuad }
                TrackKey { at: 0.7; value: 0.0; easing.type: Easing.InQuad }
            }
        }
    }
}
