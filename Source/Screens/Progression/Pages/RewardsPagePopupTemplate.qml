import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The economy bar stays visible above the popup, because claimed gold flies there.
RewardsPagePopup {
    id: popup

    readonly property bool isEmpty: claimCount === rewardCount
    // Rotates the pictures of rewards that can be claimed.
    property real turn: 0

    anchors.fill: parent
    mustBeRead: true
    rewardsScroll: list
    rewardsRoot: rewards
    rewardTemplate: PageReward {
        id: reward
        // If their number is odd, the last and best reward has a row of its own.
        readonly property bool isFinale: popup.rewardCount % 2 === 1 && rewards.children[popup.rewardCount - 1] === reward
        turn: claimable ? popup.turn : 0
        pictureWidth: isFinale ? 300 : 144
        width: isFinale ? rewards.width : (rewards.width - rewards.spacing) / 2
    }

    Particles {
        anchors { fill: parent; topMargin: Style.economyBarHeight }
        colors: [Style.gold, Style.goldLight, Style.green]
        count: 40
        size: 18
        rise: -160
        spin: 0.5
    }
    PopupWindow {
        id: panel

        readonly property real room: popup.height - Style.economyBarHeight - 2 * Style.margin

        // Its height depends on all of the rewards, which come one by one.
        visible: rewards.children.length === popup.rewardCount
        openSound: Sounds.success
        // A page with unclaimed rewards would open again at once.
        hasCloseButton: popup.isEmpty
        belowEconomyBar: true
        height: list.y + list.height + Style.space + progress.height + Style.margin

        Column {
            id: words
            anchors { top: parent.top; topMargin: Style.space; horizontalCenter: parent.horizontalCenter }
            width: parent.width - 2 * Style.margin
            spacing: Style.gap

            TitleLine {
                anchors.horizontalCenter: parent.horizontalCenter
                // Beside the close button.
                width: parent.width - Style.touchHeight
                text: popup.title
            }
            LongText { width: parent.width; visible: text !== ""; room: 0.25 * panel.room; window: panel; text: popup.description }
        }
        ScrollView {
            id: list
            anchors { horizontalCenter: parent.horizontalCenter; top: words.bottom; topMargin: Style.space }
            width: parent.width - 2 * Style.space
            height: Math.min(rewards.height, panel.room - y - Style.space - progress.height - Style.margin)
            clip: rewards.height > height
            horizontal: false

            Flow {
                id: rewards
                width: list.width
                bottomPadding: Style.gap
                layoutDirection: Qt.RightToLeft
                spacing: Style.gap
            }
        }
        ListEdges { list: list; window: panel }
        ProgressBar {
            id: progress
            anchors { horizontalCenter: parent.horizontalCenter; top: list.bottom; topMargin: Style.space }
            width: parent.width - 2 * Style.margin
            value: popup.claimCount / Math.max(1, popup.rewardCount)
            label: popup.claimCountText
            labelSize: Style.textSize
        }
    }
    Animator {
        AnimatorState {
            loops: true
            Track {
                target: popup
                property: "turn"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 1.2; value: 0.0 }
                TrackKey { at: 1.3; value: -9.0; easing.type: Easing.InOutSine }
                TrackKey { at: 1.5; value: 9.0; easing.type: Easing.InOutSine }
                TrackKey { at: 1.65; value: -5.0; easing.type: Easing.InOutSine }
                TrackKey { at: 1.8; value: 0.0; easing.type: Easing.InOutSine }
            }
        }
    }
}
