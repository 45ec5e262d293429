import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

DraftRewardInfoPopup {
    id: popup

    anchors.fill: parent
    rewardGroupsRoot: groups
    rewardGroupViewTemplate: DraftRewardInfoGroupView {
        id: group

        readonly property color color: header < 2 ? [Style.gold, Style.ice][header] : Positioner.index === 2 ? Style.bronze : Style.panelEdge

        width: groups.width
        height: content.height + Style.gap + Style.space
        rewardsRoot: rewards
        rewardViewTemplate: SimpleReward {
            named: false
            letterSize: 32
            width: (groups.width - 2 * Style.gap) / 5 - rewards.spacing
        }

        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: Style.well
            border { width: 2 * Style.hairline; color: group.color }
        }
        Column {
            id: content
            y: Style.gap
            width: parent.width
            spacing: Style.gap

            TitleText {
                width: parent.width
                text: group.title
                color: group.color
                font.pixelSize: Style.buttonSize
            }
            Row {
                id: rewards
                anchors.horizontalCenter: parent.horizontalCenter
                layoutDirection: Qt.RightToLeft
                spacing: Style.gap / 2
            }
        }
    }

    PopupWindow {
        id: window
        closesBeside: true
        height: Math.min(parent.height - 2 * Style.section, title.height + groups.height + 3 * Style.margin)

        TitleText {
            id: title
            y: Style.space
            width: parent.width
            TextTranslator { textId: "title_draft_rewards" }
        }
        ScrollView {
            id: list
            anchors { left: parent.left; right: parent.right; top: title.bottom; bottom: parent.bottom; margins: Style.space }
            clip: true
            Column {
                id: groups
                width: parent.width
                spacing: Style.gap
            }
        }
        ListEdges { list: list; window: window }
    }
}
