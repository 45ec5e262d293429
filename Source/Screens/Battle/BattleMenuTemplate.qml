import QtQuick
import Olvex.Screens
import Olvex.UI

BattleMenu {
    readonly property url handCard: Qt.resolvedUrl("BattleCardHand.qml")

    anchors.fill: parent
    persistInMemory: false
    deleteMenuStack: false
    noGenericTransitionAnim: true
    showsBackground: false
    showsEconomyBar: false
    showsNavigationBar: false
    // With `handCard` four times, four hand cards are prewarmed: a defender's first ones.
    opensNext: [Qt.resolvedUrl("../UI/InspectCardView.qml"), "BattleSkillFlipPopup", handCard, handCard, handCard, handCard, "BattleEndPopup"]
    board: board

    BattleBoard {
        id: board
        objectName: "Board"
        anchors.fill: parent
    }
}
