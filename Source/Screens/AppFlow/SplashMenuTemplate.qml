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

    // Loads pictures of the next screens while the video plays: the stadium and the ball.
    WholeScreen {
        visible: false
        LoginScenery { anchors.fill: parent }
        WaitingBall {}
    }
    WholeScreen {
        Rectangle {
            anchors.fill: parent
            color: Style.night
        }
        VideoPlayer {
            id: film
            anchors.fill: parent
            cropped: true
        }
    }
    BaseButton {
        objectName: "HiddenDebugConsoleButton"
        width: Style.touchHeight
        height: Style.touchHeight
        activeFocusOnTab: false
        onClicked: splash.CountTap()
    }
}
