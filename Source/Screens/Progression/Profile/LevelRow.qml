import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A level beside the bar. The packs that it unlocks are above its rewards, and dark until the player reaches it.
LevelRoadLevelView {
    id: level

    rewards: rewards
    unlockables: packs
    unlockableTemplate: LevelRoadUnlockableFeature {
        id: feature
        width: packs.width / level.packsInRow
        height: 330

        CardPack {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 170
            face: feature.pack
            asynchronous: true
            opacity: feature.unlocked ? 1 : 0.45
        }
        Drawing {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 96 }
            visible: !feature.unlocked
            width: 76
            file: "Packs/Lock"
        }
        TitleLine {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            width: parent.width - Style.gap
            hasShadow: false
            text: feature.pack.name
            color: feature.unlocked ? Style.text : Style.quietText
            font.pixelSize: 38
        }
    }

    Rectangle {
        anchors { left: parent.left; leftMargin: Style.space; right: parent.right; rightMargin: 216; top: parent.top; bottom: parent.bottom }
        radius: Style.largeRadius
        color: Qt.alpha(level.isCurrent ? Style.panelTop : Style.panelBottom, level.isLocked ? 0.45 : 0.75)
        border { width: level.isCurrent ? 6 : Style.hairline; color: level.isCurrent ? Style.ice : Qt.alpha(Style.panelEdge, level.isSpecial ? 0.8 : 0.4) }

        TitleText {
            id: title
            anchors { right: parent.right; rightMargin: Style.space }
            height: 96
            text: level.levelName
            color: level.isCurrent ? Style.ice : level.isLocked ? Style.quietText : Style.text
            font.pixelSize: Style.buttonSize
        }
        LevelRoadUnlockables {
            id: packs
            anchors { left: parent.left; right: parent.right; top: title.bottom; margins: Style.gap }
            height: shelf.height
            itemContent: shelf
            Grid { id: shelf; columns: level.packsInRow; rowSpacing: Style.gap; layoutDirection: Qt.RightToLeft }
        }
        LevelRoadRewards {
            id: rewards
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Style.gap }
            height: boards.height
            itemContent: boards
            itemFile: Qt.resolvedUrl("LevelReward.qml")
            useObjectPooling: true
            Column {
                id: boards
                readonly property bool isLocked: level.isLocked
                width: rewards.width
                spacing: 8
            }
        }
    }
    RoadMilestone {
        anchors { horizontalCenter: parent.right; horizontalCenterOffset: -108; bottom: parent.bottom; bottomMargin: 60 - height / 2 }
        score: level.score
        reached: !level.isLocked
    }
}
