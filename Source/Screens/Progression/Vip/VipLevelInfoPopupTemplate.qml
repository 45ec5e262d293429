import QtQuick
import Olvex.Screens
import Olvex.UI

VipLevelInfoPopup {
    id: popup

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    okButton: board.ok
    idleRewardInfo: board.club
    battleRewardInfo: board.battle

    LevelInfoBoard { id: board; popup: popup }
}
