import QtQuick
import Olvex.Screens
import Olvex.UI

VipLevelInfoPopup {
    id: popup

    anchors.fill: parent
    idleRewardInfo: board.club
    battleRewardInfo: board.battle

    LevelInfoBoard { id: board }
}
