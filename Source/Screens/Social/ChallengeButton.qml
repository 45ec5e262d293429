import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// Challenges another player to a friendly match. It works once it is that row's `battleButton`.
TextButton {
    property FriendListItemBase player

    objectName: "BattleButton"
    width: 210
    height: Style.touchHeight - Style.gap
    colors: player.isOnline ? Style.goldPlate : Style.bluePlate
    Opens.screen: "MatchMakingMenu"
    TextTranslator { textId: "lbl_challenge" }
}
