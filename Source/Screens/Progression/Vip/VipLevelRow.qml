import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A VIP level beside the bar, with all that it adds.
VipRoadLevelView {
    id: level

    clubRewardInfo: club
    battleRewardInfo: battle
    dailyRewardInfo: daily

    component Box: BoostBox {
        anchors { bottom: parent.bottom; bottomMargin: Style.space }
        width: (board.width - 4 * Style.gap) / 3
        fontSize: Style.smallSize
        ink: level.isLocked ? Style.faintText : Style.text
    }

    Rectangle {
        id: board
        anchors { left: parent.left; leftMargin: Style.space; right: parent.right; rightMargin: 216; top: parent.top; bottom: parent.bottom }
        radius: Style.largeRadius
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.alpha(Style.vipHaze, level.isLocked ? 0.35 : 0.9) }
            GradientStop { position: 1; color: Qt.alpha(Style.vipDusk, level.isLocked ? 0.5 : 0.95) }
        }
        border { width: level.isCurrent ? 6 : Style.hairline; color: level.isLocked ? Qt.alpha(Style.gold, 0.3) : Style.gold }

        Drawing {
            id: crown
            anchors { right: parent.right; top: parent.top; margins: Style.space }
            width: 150
            file: "Economy/Vip"
            opacity: level.isLocked ? 0.4 : 1
            TitleText {
                anchors { centerIn: parent; verticalCenterOffset: 0.05 * parent.height }
                text: level.number
                color: Style.text
                style: Text.Outline
                styleColor: Style.vipDusk
                font.pixelSize: 72
            }
        }
        Column {
            anchors { right: crown.left; rightMargin: Style.space; verticalCenter: crown.verticalCenter }
            TitleText {
                anchors.right: parent.right
                text: level.name
                color: level.isLocked ? Style.quietText : Style.gold
            }
            ShortText {
                anchors.right: parent.right
                text: level.levelName
                color: level.isLocked ? Style.faintText : Style.text
                font.pixelSize: Style.smallSize
            }
        }
        BaseButton {
            anchors { left: parent.left; top: parent.top; margins: Style.gap }
            width: 110
            height: 110
            sound: Sounds.click
            onClicked: level.ShowInfo()
            InfoSign { anchors.centerIn: parent }
        }
        Item {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; top: crown.bottom }
            Box { id: battle; x: parent.width - width - Style.gap; titleId: "lbl_battle_reward"; textId: "battle_reward_value" }
            Box { id: daily; x: 2 * Style.gap + width; titleId: "lbl_daily_reward"; textId: "battle_reward_value" }
            Box { id: club; x: Style.gap; titleId: "lbl_club_fund"; textId: "club_fund_value" }
        }
    }
    RoadMilestone {
        anchors { horizontalCenter: parent.right; horizontalCenterOffset: -108; bottom: parent.bottom; bottomMargin: 60 - height / 2 }
        score: level.score
        reached: !level.isLocked
    }
}
