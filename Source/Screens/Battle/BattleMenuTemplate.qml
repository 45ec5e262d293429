import QtQuick
import Olvex.Screens
import Olvex.UI

BattleMenu {
    anchors.fill: parent
    persistInMemory: false
    deleteMenuStack: false
    noGenericTransitionAnim: true
    showsBackground: false
    showsEconomyBar: false
    showsNavigationBar: false
    board: board

    BattleBoard {
        id: board
        objectName: "Board"
        anchors.fill: parent
    }
}
