import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A small reward of coins or gems beside the bar, lower than an important one. Many of these rows may appear
// in one frame, so each consists of few items.
RoadRewardView {
    id: row

    component Tick: Drawing { width: 72; rotation: -10; file: "Check" }

    height: 116
    rewardView: reward

    RewardView {
        id: reward

        // Moves the contents to the centre of the plate's face, which lies above its edge.
        readonly property real drop: claimable ? -6 : 0

        x: Style.space
        width: parent.width - 216 - x
        height: parent.height
        button: face

        BaseButton {
            id: face
            anchors.fill: parent
            pushScale: 0.97
            sound: Sounds.click

            LazyLoader {
                anchors.fill: parent
                shown: reward.claimable
                sourceComponent: Plate {
                    colors: Style.goldPlate
                    look: face.look
                    RtlText {
                        anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
                        color: Style.goldPlate.text
                        font { family: Style.titleFont; pixelSize: Style.textSize }
                        TextTranslator { textId: "lbl_claim" }
                    }
                }
            }
            Rectangle {
                anchors { fill: parent; margins: Style.gap / 2 }
                visible: !reward.claimable
                radius: height / 2
                color: Qt.alpha(row.reached ? Style.panelBottom : Style.well, 0.6)
            }
            // Aligned with the pictures of larger rewards.
            Picture {
                anchors { horizontalCenter: parent.right; horizontalCenterOffset: -105; verticalCenter: parent.verticalCenter; verticalCenterOffset: reward.drop }
                width: 76
                height: width
                source: reward.face.icon
                sourceSize.width: Math.ceil(width * Style.sharpness)
                asynchronous: true
                mipmap: false
                opacity: reward.claimable ? 1 : reward.claimed ? 0.4 : 0.6
            }
            RtlText {
                anchors { right: parent.right; rightMargin: 210; verticalCenter: parent.verticalCenter; verticalCenterOffset: reward.drop }
                text: reward.amount
                color: reward.claimable ? Style.goldPlate.text : !row.reached || reward.claimed ? Style.faintText : Style.text
                font { family: Style.titleFont; pixelSize: 50 }
            }
            LazyLoader {
                anchors { horizontalCenter: parent.left; horizontalCenterOffset: 97; verticalCenter: parent.verticalCenter }
                shown: reward.claimed
                sourceComponent: Tick {}
            }
            LazyLoader {
                anchors { horizontalCenter: parent.left; horizontalCenterOffset: 97; verticalCenter: parent.verticalCenter }
                shown: reward.locked
                sourceComponent: Drawing { width: 56; file: "Packs/Lock" }
            }
        }
        // A tick falls on the reward when it is claimed.
        LazyLoader {
            anchors { horizontalCenter: parent.left; horizontalCenterOffset: 97; verticalCenter: parent.verticalCenter }
            shown: reward.claiming
            sourceComponent: Tick {
                id: stamp
                Animator {
                    AnimatorState {
                        Move { target: stamp; property: "scale"; from: 2.6; to: 1; end: 0.25; easing.type: Easing.InCubic }
                    }
                }
            }
        }
    }
    RoadMilestone {
        anchors { horizontalCenter: parent.right; horizontalCenterOffset: -108; verticalCenter: parent.verticalCenter }
        score: row.score
        reached: row.reached
    }
}
