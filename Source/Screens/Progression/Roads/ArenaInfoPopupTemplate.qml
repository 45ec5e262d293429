import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

ArenaInfoPopup {
    id: popup

    anchors.fill: parent
    idleRewardInfo: board.club
    battleRewardInfo: board.battle

    LevelInfoBoard {
        id: board
        checkpoint: popup.seasonReset
    }
}
