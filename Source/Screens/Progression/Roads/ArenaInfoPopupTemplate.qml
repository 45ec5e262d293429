import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

ArenaInfoPopup {
    id: popup

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    okButton: board.ok
    idleRewardInfo: board.club
    battleRewardInfo: board.battle

    LevelInfoBoard {
        id: board
        popup: popup
        checkpoint: popup.seasonReset
    }
}
