import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Announces a goal: on gold with a cheering coach for the player, on red with an angry one for the opponent.
Item {
    id: goal

    property bool isOwn: false
    property string text
    readonly property alias words: words

    Rays {
        id: rays
        visible: goal.isOwn
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top }
        width: 1700
        sourceSize.width: 900 * Style.sharpness
    }
    Item {
        id: coach
        x: (parent.width - width) / 2
        width: 520
        height: cheer.height
        CoachPicture { id: cheer; visible: goal.isOwn; pose: "Happy02"; width: parent.width }
        CoachPicture { visible: !goal.isOwn; pose: "Angry01"; width: parent.width }
    }
    Item {
        id: strip
        anchors.fill: parent
        Rectangle {
            x: (strip.width - width) / 2
            width: Style.screen.width
            height: parent.height
            gradient: goal.isOwn ? Style.goldPlate.face : Style.redPlate.face
            Repeater {
                model: 2
                Rectangle {
                    y: index * (parent.height - height)
                    width: parent.width
                    height: 10
                    color: goal.isOwn ? Style.goldLight : Style.redPlate.lip
                }
            }
        }
    }
    RtlText {
        id: words
        objectName: "Goal"
        anchors.fill: parent
        horizontalAlignment: Text.AlignHCenter
        text: goal.text
        color: goal.isOwn ? Style.goldPlate.text : Style.text
        font { family: Style.titleFont; pixelSize: 220 }
    }
    Animator {
        AnimatorState {
            Move { target: strip; property: "scale"; from: 0.2; end: 0.16; easing.type: Easing.OutCubic }
            Move { target: words; property: "scale"; from: 0.6; end: 0.3; easing.type: Easing.OutBack }
            // The coach jumps up from behind the strip.
            Move { target: coach; property: "opacity"; start: 0.1; end: 0.14 }
            Move {
                target: coach; property: "y"
                from: goal.height - coach.height; to: -0.74 * coach.height; start: 0.1; end: 0.4; easing.type: Easing.OutBack
            }
            Move { target: rays; property: "rotation"; from: -12; to: 18; end: 1.5 }
            Move { target: rays; property: "scale"; from: 0.3; end: 0.4; easing.type: Easing.OutCubic }
        }
    }
}
