import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// The one scene of the game.
UIScene {
    id: scene

    anchors.fill: parent
    startMenu: "SplashMenu"
    logoutMenu: "WelcomeMenu"
    readonly property QtObject sounds: Sounds
    Analytics {}
    Tutorial {}
    ARSupportChecker {}
    backgroundItems: GameBackground { id: background }
    economyBarItems: ScoreBar { vipMode: scene.vipMode }
    navigationBarItems: TabBar {}
    onVipModeChanged: background.SetPage(vipMode ? "VIP" : "General")
}
