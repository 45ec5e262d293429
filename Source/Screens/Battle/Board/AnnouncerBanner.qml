import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The banner across the board: shows one message for a moment, or celebrates a goal.
Item {
    id: banner

    readonly property alias animator: animator
    // A shot flies into a goal, or the goal is being celebrated.
    property bool expectsGoal: false
    // The goal is being celebrated, and the player has scored it.
    property bool celebrates: false
    property bool isPlayersGoal: false

    height: 230
    opacity: 0

    onExpectsGoalChanged: goal.active = true

    GoldenStrip { id: strip; visible: !goal.isTold; anchors.fill: parent }
    TitleText {
        id: message
        visible: !goal.isTold
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width - 2 * Style.section
        fontSizeMode: Text.Fit
        minimumPixelSize: Style.textSize
        font.pixelSize: 92
    }
    // Loaded while the ball is still flying, so that the celebration begins without a delay.
    Loader {
        id: goal

        // Stays true until the next message, since the celebration ends before the banner has faded out.
        property bool isTold: false

        active: false
        visible: isTold && banner.opacity > 0
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width
        height: 420
        sourceComponent: GoalBanner {}
    }
    Announcer {
        id: animator

        onMessageChanged: {
            goal.isTold = banner.celebrates;
            if (!goal.isTold) {
                message.text = animator.message;
                return;
            }
            goal.active = true;
            goal.item.isOwn = banner.isPlayersGoal;
            goal.item.text = animator.message;
        }

        AnimatorState { name: "Rest" }
        AnimatorState {
            name: "Announcer"
            duration: 1.5
            Track {
                target: banner
                property: "opacity"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.12; value: 1.0 }
                TrackKey { at: 1.25; value: 1.0 }
                TrackKey { at: 1.45; value: 0.0 }
            }
            Move { target: strip; property: "scale"; from: 0.4; end: 0.2; easing.type: Easing.OutCubic }
            Track {
                target: message
                property: "x"
                TrackKey { at: 0; value: 700.0 }
                TrackKey { at: 0.25; value: 110.0; easing.type: Easing.OutCubic }
                TrackKey { at: 1.25; value: 82.0 }
                TrackKey { at: 1.45; value: -500.0; easing.type: Easing.InCubic }
            }
        }
        // The tutorial plays these two states, and its coach speaks between them.
        AnimatorState {
            name: "FirstHalf"
            duration: 0.5
            Move { target: banner; property: "opacity"; end: 0.12 }
            Move { target: strip; property: "scale"; from: 0.4; end: 0.2; easing.type: Easing.OutCubic }
            Move {
                target: message; property: "x"
                from: 700; to: 96; end: 0.25; easing.type: Easing.OutCubic
            }
        }
        AnimatorState {
            name: "SecondHalf"
            duration: 0.25
            Move { target: banner; property: "opacity"; from: 1; to: 0; end: 0.2 }
            Move { target: message; property: "x"; from: 96; to: -500; end: 0.2; easing.type: Easing.InCubic }
        }
    }
}
