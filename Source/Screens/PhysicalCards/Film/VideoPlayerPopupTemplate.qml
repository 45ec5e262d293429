import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

VideoPlayerPopup {
    id: popup

    // The video's background also covers the sides of a tablet: see `Popup`.
    readonly property bool fillsScreen: shade.isDark

    component Control: BaseButton {
        id: control

        property string file
        property color tint: Style.text

        width: Style.touchHeight
        height: Style.touchHeight
        anchors.verticalCenter: parent.verticalCenter
        sound: Sounds.click

        Picture {
            anchors.centerIn: parent
            width: 0.62 * Style.touchHeight
            height: width
            sourceSize.width: width * Style.sharpness
            source: "qrc:/Assets/Pictures/Film/" + control.file + ".svg"
            color: control.tint
        }
    }

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    videoPlayer: film
    timeBar: bar

    Shade { id: shade; night: popup.landscape ? 1 : 0.85 }

    // Video, time bar and buttons are turned together.
    Item {
        id: stage
        anchors.centerIn: parent
        width: popup.landscape ? popup.height : Style.screen.width
        height: popup.landscape ? Style.screen.width : width * 9 / 16 + controls.height
        rotation: popup.landscape ? 90 : 0

        VideoPlayer {
            id: film
            anchors { fill: parent; bottomMargin: popup.landscape ? 0 : controls.height }
            opacity: popup.prepared ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: 1000 * Style.calm } }
        }
        WaitingBall {
            anchors { bottom: film.verticalCenter; bottomMargin: -height / 2 }
            visible: popup.loading
        }
        Item {
            x: parent.width - Style.section - Style.gap
            y: popup.landscape ? Style.margin : -Style.section - Style.gap
            CloseButton { onClicked: popup.Close() }
        }

        Item {
            id: controls
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: Style.touchHeight + Style.gap
            opacity: popup.prepared ? 1 : 0.4

            // Keeps the time bar visible over a bright video.
            Rectangle {
                anchors { fill: parent; topMargin: -Style.section }
                visible: popup.landscape
                gradient: Gradient {
                    GradientStop { position: 0; color: "transparent" }
                    GradientStop { position: 1; color: Style.shade }
                }
            }
            Control {
                id: play
                objectName: "PlayButton"
                anchors { left: parent.left; leftMargin: Style.gap }
                file: popup.paused ? "Play" : "Pause"
                onClicked: popup.PlayButton_OnClick()
            }
            DigitClock {
                id: clock
                anchors { left: play.right; verticalCenter: parent.verticalCenter }
                text: popup.time
            }
            Control {
                id: loop
                objectName: "LoopButton"
                anchors { right: parent.right; rightMargin: Style.gap }
                file: "Loop"
                tint: popup.looping ? Style.gold : Style.faintText
                onClicked: popup.LoopButton_OnClick()
            }
            UIEventTrigger {
                id: bar
                anchors { left: clock.right; right: loop.left; leftMargin: Style.space; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
                height: Style.touchHeight

                Rectangle {
                    id: groove
                    anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
                    height: Style.gap
                    radius: height / 2
                    color: Style.gloss
                }
                Rectangle {
                    anchors { left: groove.left; top: groove.top; bottom: groove.bottom }
                    width: knob.x + knob.width / 2
                    radius: groove.radius
                    color: Style.gold
                }
                Rectangle {
                    id: knob
                    anchors.verticalCenter: parent.verticalCenter
                    x: popup.progress * parent.width - width / 2
                    width: 2.5 * Style.gap
                    height: width
                    radius: width / 2
                    color: Style.goldLight
                }
            }
        }
    }
    PopupEntrance { panel: stage }
}
