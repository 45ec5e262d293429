import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A reward on its board. Only what can be claimed is golden and moves; a stamp lies on what was claimed.
RewardView {
    id: reward

    // The player hasn't come so far on the road.
    property bool greyed: false
    // How high the picture jumps, and how far the stamp is from the board.
    property real jump: 0
    property real stampDistance: 0
    readonly property color ink: claimable ? Style.goldPlate.text : greyed || claimed ? Style.faintText : Style.text

    height: 200
    button: face

    BaseButton {
        id: face
        anchors.fill: parent
        pushScale: 0.97
        sound: Sounds.click
        Opens.screen: reward.claimPopup

        Plate {
            anchors.fill: parent
            visible: reward.claimable
            colors: Style.goldPlate
            look: face.look
        }
        Rectangle {
            anchors { fill: parent; bottomMargin: 12 }
            visible: !reward.claimable
            radius: Style.radius
            color: Qt.alpha(reward.greyed ? Style.well : Style.panelBottom, 0.85)
            border { width: Style.hairline; color: reward.greyed ? Qt.alpha(Style.panelEdge, 0.3) : Qt.alpha(Style.panelEdge, 0.6) }
        }
        RewardPicture {
            id: picture
            anchors { right: parent.right; rightMargin: Style.space; verticalCenter: parent.verticalCenter; verticalCenterOffset: -6 - 22 * reward.jump }
            width: 146
            scale: 1 + 0.08 * reward.jump
            face: reward.face
            opacity: reward.claimed ? 0.4 : reward.greyed && !reward.claimable ? 0.6 : 1
        }
        Column {
            anchors { right: picture.left; rightMargin: Style.space; left: state.right; leftMargin: Style.gap; verticalCenter: parent.verticalCenter; verticalCenterOffset: -6 }

            TitleLine {
                width: parent.width
                horizontalAlignment: Text.AlignRight
                hasShadow: false
                text: reward.face.name
                color: reward.ink
                font.pixelSize: 50
            }
            Row {
                width: parent.width
                layoutDirection: Qt.RightToLeft
                spacing: Style.gap

                RtlText {
                    id: amount
                    visible: text !== ""
                    text: reward.amount
                    color: reward.ink
                    font { family: Style.titleFont; pixelSize: Style.textSize }
                }
                ShortText {
                    anchors.verticalCenter: parent.verticalCenter
                    width: parent.width - (amount.visible ? amount.width + parent.spacing : 0)
                    visible: text !== ""
                    horizontalAlignment: Text.AlignRight
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: 24
                    text: reward.unlockLabel
                    color: Style.quietText
                    font.pixelSize: Style.smallSize
                }
            }
        }
        Item {
            id: state
            anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter; verticalCenterOffset: -6 }
            width: reward.claimable ? claim.implicitWidth : 130
            height: 130

            RtlText {
                id: claim
                anchors.centerIn: parent
                visible: reward.claimable
                color: Style.goldPlate.text
                font { family: Style.titleFont; pixelSize: Style.buttonSize }
                TextTranslator { textId: "lbl_claim" }
            }
            Drawing {
                anchors.centerIn: parent
                visible: reward.locked
                file: "Packs/Lock"
                width: 84
            }
            Drawing {
                anchors.centerIn: parent
                visible: reward.claimed
                file: "Check"
                width: 120
                rotation: -10
                scale: 1 + 1.6 * reward.stampDistance
                opacity: 1 - reward.stampDistance
            }
        }
    }
    Animator {
        component Jump: Track { target: reward; property: "jump" }
        component Stamp: Track { target: reward; property: "stampDistance" }

        AnimatorState {
            name: "Rest"
            when: !reward.claimable && !reward.claiming
            Jump { TrackKey { value: 0.0 } }
            Stamp { TrackKey { value: 0.0 } }
        }
        AnimatorState {
            name: "Claimable"
            when: reward.claimable
            loops: true
            Stamp { TrackKey { value: 0.0 } }
            Jump {
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.22; value: 1.0; easing.type: Easing.OutQuad }
                TrackKey { at: 0.44; value: 0.0; easing.type: Easing.InQuad }
                TrackKey { at: 0.58; value: 0.3; easing.type: Easing.OutQuad }
                TrackKey { at: 0.72; value: 0.0; easing.type: Easing.InQuad }
                TrackKey { at: 1.6; value: 0.0 }
            }
        }
        AnimatorState {
            name: "Claiming"
            when: reward.claiming
            Jump {
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.16; value: 2.2; easing.type: Easing.OutQuad }
                TrackKey { at: 0.34; value: 0.0; easing.type: Easing.InQuad }
            }
            Stamp {
                TrackKey { at: 0; value: 1.0 }
                TrackKey { at: 0.3; value: 1.0 }
                TrackKey { at: 0.55; value: 0.0; easing.type: Easing.InCubic }
            }
        }
    }
}
