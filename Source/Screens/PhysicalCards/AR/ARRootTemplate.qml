import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The camera's picture fills the screen, and what rises from a card stands in it. Around it there are the buttons.
ARRoot {
    id: root

    anchors.fill: parent
    visible: false
    ui: controls
    selfieFigure: selfie
    cameraView: camera
    overlay: card

    component Round: IconButton {
        plate.radius: width / 2
        drawing.width: 0.56 * width
    }

    SmoothEdges {}
    WholeScreen {
        Rectangle { anchors.fill: parent; color: Style.night }
        PointerItem { anchors.fill: parent }

        CameraView {
            id: camera
            anchors.centerIn: parent
            width: parent.width
            height: implicitHeight
            // Slightly larger than the screen, so that no gap shows at its edge.
            scale: 1.002 * Math.max(1, parent.height / height)
            transform: Scale { origin.x: camera.width / 2; xScale: root.isMirror ? -1 : 1 }

            // Half as high as the picture: that gives the world the same perspective as the camera's lens.
            World {
                id: world
                anchors.centerIn: parent
                width: parent.width
                height: parent.height / 2

                Place { id: lens; position: Qt.vector3d(0, 0, -30) }
                ARCardView { id: card; anchors.fill: parent; lens: lens; showsButtons: controls.visible }
            }
        }
    }
    PictureSlot {
        id: selfie
        visible: false
        // His raised thumb is beside the shutter.
        anchors { bottom: parent.bottom; left: parent.horizontalCenter; leftMargin: shutter.width / 2 + Style.gap - 0.12 * width }
        width: 0.59 * parent.width
        height: 1.4 * width
        fillMode: Image.PreserveAspectFit
        fallbackSource: "qrc:/Assets/Pictures/Viewer/host.png"
        ARSelfieFigure {}
    }

    Item {
        id: controls
        anchors.fill: parent

        // Shows where the back of the card should be.
        Item {
            id: guide
            anchors.centerIn: parent
            width: 0.42 * parent.width
            height: 1.4 * width
            visible: !root.isSelfie && !card.visible

            Picture {
                anchors.fill: parent
                radius: Style.radius
                opacity: 0.3
                source: "qrc:/Assets/Pictures/Viewer/back.jpg"
            }
            Rectangle {
                id: frame
                anchors.fill: parent
                radius: Style.radius
                color: "transparent"
                border { width: 3 * Style.hairline; color: Style.gold }
            }
            Rectangle {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: Style.space }
                width: hint.width + 2 * Style.space
                height: hint.height + Style.gap
                radius: Style.radius
                color: Style.shade
                BodyText {
                    id: hint
                    anchors.centerIn: parent
                    width: 0.8 * root.width
                    horizontalAlignment: Text.AlignHCenter
                    TextTranslator { textId: "ar_scan_hint" }
                }
            }
            Animator {
                AnimatorState {
                    loops: true
                    duration: 1.6
                    Track {
                        target: frame
                        property: "opacity"
                        TrackKey { at: 0; value: 1.0 }
                        TrackKey { at: 0.8; value: 0.35; easing.type: Easing.InOutSine }
                        TrackKey { at: 1.6; value: 1.0; easing.type: Easing.InOutSine }
                    }
                }
            }
        }

        Round {
            objectName: "CloseButton"
            // In the corner of wide screens, too.
            anchors { left: parent.left; top: parent.top; margins: Style.space; leftMargin: Style.space - (Style.screen.width - root.width) / 2 }
            colors: Style.redPlate
            file: "Close"
            onClicked: root.CloseAR()
        }
        Round {
            id: shutter
            objectName: "CameraButton"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.margin }
            width: 1.4 * Style.touchHeight
            colors: Style.goldPlate
            file: "Viewer/Camera"
            onClicked: root.TakePicture()
        }
        Round {
            objectName: "SwitchButton"
            anchors { right: parent.right; rightMargin: Style.margin; verticalCenter: shutter.verticalCenter }
            file: root.isSelfie ? "Viewer/Card" : "Viewer/Selfie"
            onClicked: root.TurnCamera()
        }
    }
}
