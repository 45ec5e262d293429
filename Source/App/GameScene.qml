import QtQuick
import Olvex.UI

// The one scene of the game.
UIScene {
    anchors.fill: parent
    startMenu: "SplashMenu"
    logoutMenu: "WelcomeMenu"
    backgroundItems: GameBackground { id: background }
    navigationBarItems: TabBar {}
    onVipModeChanged: background.SetPage(vipMode ? "VIP" : "General")
}
