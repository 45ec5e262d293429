import QtQuick
import Olvex.Screens
import Olvex.UI

SplashMenu {
    id: splash

    anchors.fill: parent
    persistInMemory: false
    showsBackground: false
    showsEconomyBar: false
    showsNavigationBar: false
    film: film
    sound: Sounds.kickOff
    hiddenDebugConsoleButton: corner

    // The stadium behind the next screens is being drawn meanwhile.
    LoginScenery {
        anchors.fill: parent
        visible: false
    }
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        width: Style.screenWidth
        height: parent.height
        color: Style.night
        VideoPlayer {
            id: film
            anchors.fill: parent
            clip: "Splash.mp4"
        }
    }
    BaseButton {
        id: corner
        width: Style.touchHeight
        height: Style.touchHeight
    }
}
