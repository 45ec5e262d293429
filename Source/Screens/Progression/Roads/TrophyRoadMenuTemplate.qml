import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

TrophyRoadMenu {
    id: menu

    component Stadium: Drawing {
        property int number
        visible: false
        width: Math.min(710, road.width - 250)
        file: "Arenas/" + String(number).padStart(2, "0")
    }

    anchors.fill: parent
    virtualLocation: 1
    transitionAnimator: SlideTransition {}
    trophyRoadView: road

    // Loads all stadiums before the road scrolls past them, but first the one that it begins with. The picture that is
    // requested last is loaded first.
    Repeater {
        model: first.status === Image.Ready ? 12 : 0
        Stadium { number: 12 - index }
    }
    Stadium { id: first; number: 1 }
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
