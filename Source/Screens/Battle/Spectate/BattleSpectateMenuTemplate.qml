import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

BattleSpectateMenu {
    id: menu

    anchors.fill: parent
    persistInMemory: false
    noGenericTransitionAnim: true
    backBehaviour: Menu.EMenuBackBehaviour.Custom
    showsBackground: false
    showsEconomyBar: false
    showsNavigationBar: false
    board: board
    nextButton: next
    prevButton: previous

    BattleBoard {
        id: board
        anchors.fill: parent
        mode: BattleView.Spectate
    }
    Panel {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
        width: parent.width - 2 * Style.space
        height: 2 * Style.touchHeight + 3 * Style.gap

        TextButton { id: previous; x: Style.gap; y: Style.gap; width: 0.3 * parent.width; text: "◀" }
        TitleText {
            anchors.horizontalCenter: parent.horizontalCenter
            y: Style.gap
            width: 0.3 * parent.width
            height: Style.touchHeight
            text: menu.nodeIndex
        }
        TextButton { id: next; x: parent.width - width - Style.gap; y: Style.gap; width: 0.3 * parent.width; text: "▶" }

        BaseButton {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.gap }
            width: fast.width
            height: Style.touchHeight
            onClicked: menu.fastMode = !menu.fastMode

            Row {
                id: fast
                anchors.verticalCenter: parent.verticalCenter
                spacing: Style.space
                ShortText { anchors.verticalCenter: parent.verticalCenter; text: "Fast" }
                Toggle { anchors.verticalCenter: parent.verticalCenter; on: menu.fastMode }
            }
        }
    }
}
