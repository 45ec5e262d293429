import QtQuick
import Olvex.Screens
import Olvex.UI

PromotionEventMenu {
    id: menu

    anchors.fill: parent
    virtualLocation: 3
    vipMode: true
    transitionAnimator: SlideTransition {}
    menuState: page.stages
    tabState: page.tabs
    leaderboardView: page.table
    winnersView: page.winners
    scoreGlow: page.glow

    ContestPage {
        id: page
        menu: menu
        colors: Style.worldCupFields[0]
        emblems: ["Rewards/WorldCupSeasonalScore", "Rewards/WorldCupWeeklyScore"]
    }
    BackButton { sky: Style.vipDusk }
}
