import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A few coins or gems beside the bar. They take less room than what the player is on the way to.
RoadRewardView {
    id: row

    height: 116
    rewardView: reward

    RewardView {
        id: reward

        readonly property color ink: claimable ? Style.goldPlate.text : !row.reached || claimed ? Style.faintText : Style.text
        // The plate's face lies above its edge.
        readonly property real drop: claimable ? -6 : 0
        readonly property bool isPaying: claiming

        x: Style.space
        width: parent.width - 216 - x
        height: parent.height
        button: face
        onIsPayingChanged: if (isPaying) motion.Play("Pay")

        BaseButton {
            id: face
            anchors.fill: parent
            pushScale: 0.97
            sound: Sounds.click

            Plate {
                anchors.fill: parent
                visible: reward.claimable
                colors: Style.goldPlate
                pressed: face.look === BaseButton.Pressed
            }
            Rectangle {
                anchors { fill: parent; margins: Style.gap / 2 }
                visible: !reward.claimable
                radius: height / 2
                color: Qt.alpha(row.reached ? Style.panelBottom : Style.well, 0.6)
            }
            // In one line with the larger ones.
            Picture {
                anchors { horizontalCenter: parent.right; horizontalCenterOffset: -105; verticalCenter: parent.verticalCenter; verticalCenterOffset: reward.drop }
                width: 76
                height: width
                source: reward.face.icon
                sourceSize.width: width * Style.sharpness
                fillMode: Image.PreserveAspectFit
                asynchronous: true
                opacity: reward.claimable ? 1 : reward.claimed ? 0.4 : 0.6
            }
            RtlText {
                anchors { right: parent.right; rightMargin: 210; verticalCenter: parent.verticalCenter; verticalCenterOffset: reward.drop }
                text: reward.amount
                color: reward.ink
                font { family: Style.titleFont; pixelSize: 50 }
            }
            Drawing {
                id: tick
                anchors { horizontalCenter: parent.left; horizontalCenterOffset: 97; verticalCenter: parent.verticalCenter }
                visible: reward.claimed
                width: 72
                rotation: -10
                file: "Check"
            }
            RtlText {
                anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter; verticalCenterOffset: reward.drop }
                visible: reward.claimable
                color: Style.goldPlate.text
                font { family: Style.titleFont; pixelSize: Style.textSize }
                TextTranslator { textId: "lbl_claim" }
            }
        }
        Animator {
            id: motion
            AnimatorState {}
            AnimatorState {
                name: "Pay"
                Move { target: tick; property: "scale"; from: 2.4; to: 1; end: 0.25; easing.type: Easing.InCubic }
            }
        }
    }
    RoadMilestone {
        anchors { horizontalCenter: parent.right; horizontalCenterOffset: -108; verticalCenter: parent.verticalCenter }
        score: row.score
        reached: row.reached
    }
}
