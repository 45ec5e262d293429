import QtQuick
import Olvex.Screens
import Olvex.UI

BootMenu {
    anchors.fill: parent
    persistInMemory: false
    aboveLoginBackground: true
    showsBackground: false
    showsEconomyBar: false
    showsNavigationBar: false

    WaitingBall {}
}
