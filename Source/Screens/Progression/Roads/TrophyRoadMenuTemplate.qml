import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

TrophyRoadMenu {
    id: menu

    anchors.fill: parent
    virtualLocation: 1
    transitionAnimator: SlideTransition {}
    trophyRoadView: road

    // Loads all stadiums before the road scrolls past them. The picture that is requested last is loaded
    // first.
    Repeater {
        model: 12
        Drawing { visible: false; width: Math.min(710, road.width - 250); file: "Arenas/" + String(12 - index).padStart(2, "0") }
    }
    TrophyRoadView {
        id: road
        anchors { fill: parent; topMargin: Style.economyBarHeight }
        horizontal: false
        spacing: 24
        topPadding: Style.space
        bottomPadding: Style.section + Style.touchHeight
        defaultItemSize: 200
        levelHeight: 880
        rewardHeight: 200
        smallRewardHeight: 116
        levelScorePosition: 60
        levelTemplate: ArenaRow {}
        rewardTemplate: RoadRewardRow {}
        smallRewardTemplate: SmallRewardRow {}

        RoadBars { road: road }
    }
    BackButton {}
    RoadScore { road: road; picture: "Economy/Trophy" }
}
