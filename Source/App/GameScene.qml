import QtQuick
import Olvex.Core
import Olvex.UI

// The one scene of the game.
UIScene {
    id: scene

    anchors.fill: parent
    startMenu: "SplashMenu"
    logoutMenu: "WelcomeMenu"
    Analytics {}
    backgroundItems: GameBackground { id: background }
    economyBarItems: ScoreBar { vipMode: scene.vipMode }
    navigationBarItems: TabBar {}
    onVipModeChanged: background.SetPage(vipMode ? "VIP" : "General")
}
