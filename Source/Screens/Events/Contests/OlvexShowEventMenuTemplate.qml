import QtQuick
import Olvex.Screens
import Olvex.UI

OlvexShowEventMenu {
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
        colors: Style.showFields[0]
        emblems: ["Rewards/OlvexShowSeasonalScore", "Rewards/OlvexShowWeeklyScore"]
    }
    BackButton { sky: Style.vipDusk }
}
