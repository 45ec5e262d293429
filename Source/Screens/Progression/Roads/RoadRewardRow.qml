import QtQuick
import Olvex.Screens
import Olvex.UI

// A reward beside the bar.
RoadRewardView {
    id: row

    height: 200
    rewardView: board

    RewardBoard {
        id: board
        x: Style.space
        width: parent.width - 216 - x
        greyed: !row.reached
    }
    RoadMilestone {
        anchors { horizontalCenter: parent.right; horizontalCenterOffset: -108; verticalCenter: parent.verticalCenter }
        score: row.score
        reached: row.reached
    }
}
