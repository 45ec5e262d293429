import QtQuick
import Olvex.Screens
import Olvex.UI
import SampleRoads

// All roads side by side, with made-up levels and rewards.
AppMenu {
    anchors.fill: parent
    showsEconomyBar: false
    showsNavigationBar: false

    Item {
        anchors.fill: parent
        TrophyRoadTest {
            width: 1000
            height: parent.height * 1000 / parent.width
            scale: parent.width / 2 / width
            transformOrigin: Item.TopLeft
            TrophyRoadView {
                anchors.fill: parent
                spacing: 24
                levelHeight: 880
                rewardHeight: 200
                levelScorePosition: 60
                levelTemplate: ArenaRow {}
                rewardTemplate: RoadRewardRow {}
            }
        }
        LevelRoadTest {
            x: parent.width / 2
            width: 1000
            height: parent.height * 1000 / parent.width
            scale: parent.width / 2 / width
            transformOrigin: Item.TopLeft
            LevelRoadView {
                anchors.fill: parent
                spacing: 28
                levelHeight: 120
                levelRewardHeight: 208
                levelScorePosition: 60
                levelTemplate: LevelRow {}
                nextFeatureButton: next
                Item { id: next }
            }
        }
        VipRoadTest {
            y: parent.height / 2
            width: 1000
            height: parent.height * 1000 / parent.width
            scale: parent.width / 2 / width
            transformOrigin: Item.TopLeft
            VipRoadView {
                anchors.fill: parent
                spacing: 24
                levelHeight: 420
                rewardHeight: 200
                levelScorePosition: 60
                levelTemplate: VipLevelRow {}
                rewardTemplate: RoadRewardRow {}
            }
        }
        TrophyRoadArenaTest {
            x: parent.width / 2
            y: 0.6 * parent.height
            width: 1000
            height: 880
            scale: parent.width / 2 / width
            transformOrigin: Item.TopLeft
            ArenaRow { width: parent.width }
        }
    }
}
