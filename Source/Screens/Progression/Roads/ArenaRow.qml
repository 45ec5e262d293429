import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// An arena beside the bar: the player's own one lies in the light, those ahead in the dark.
TrophyRoadArenaView {
    id: arena

    readonly property real middle: (width - 216 + Style.space) / 2

    height: 880
    clubRewardInfo: club
    battleRewardInfo: battle

    component Box: BoostBox {
        anchors { bottom: parent.bottom; bottomMargin: Style.gap }
        width: (arena.width - 216 - Style.space - Style.gap) / 2
        levelName: arena.levelName
        ink: arena.isLocked ? Style.faintText : Style.text
    }

    Rays {
        anchors.centerIn: stadium
        visible: arena.isCurrent
        width: 1.1 * stadium.width
        opacity: 0.5
    }
    Drawing {
        id: stadium
        x: arena.middle - width / 2
        y: 20
        width: Math.min(710, arena.width - 250)
        height: 640 / 900 * width
        file: "Arenas/" + String(arena.stadium).padStart(2, "0")
        opacity: arena.isLocked ? 0.45 : 1
    }
    RtlText {
        id: number
        anchors.bottom: name.top
        x: arena.middle - width / 2
        visible: arena.arenaName !== arena.arenaNumber
        text: arena.arenaNumber
        color: arena.isLocked ? Style.faintText : Style.quietText
        style: Text.Outline
        styleColor: Style.night
        font { family: Style.titleFont; pixelSize: Style.textSize }
    }
    TitleLine {
        id: name
        x: arena.middle - width / 2
        width: Math.min(implicitWidth, 2 * (arena.middle - info.x - info.width - Style.gap))
        anchors { bottom: club.top; bottomMargin: Style.gap }
        text: arena.arenaName
        color: arena.isLocked ? Style.faintText : Style.text
    }
    BaseButton {
        id: info
        anchors { verticalCenter: name.verticalCenter; left: parent.left; leftMargin: Style.space }
        width: 110
        height: 110
        sound: Sounds.click
        onClicked: arena.ShowInfo()
        InfoSign { anchors.centerIn: parent }
    }
    Drawing {
        visible: arena.isCheckpoint
        anchors { verticalCenter: name.verticalCenter; right: parent.right; rightMargin: 216 + Style.gap }
        width: 76
        file: visible ? "Battle/Flag" : ""
        opacity: arena.isLocked ? 0.4 : 1
    }
    Box { id: battle; x: Style.space + width + Style.gap; titleId: "lbl_battle_reward"; textId: "battle_reward_value" }
    Box { id: club; x: Style.space; titleId: "lbl_club_fund"; textId: "club_fund_value" }
    RoadMilestone {
        anchors { horizontalCenter: parent.right; horizontalCenterOffset: -108; bottom: parent.bottom; bottomMargin: 60 - height / 2 }
        score: arena.score
        reached: !arena.isLocked
    }
}
