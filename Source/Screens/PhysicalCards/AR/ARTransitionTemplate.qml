import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// Covers the screen while the AR viewer comes and goes. Before it opens, it shows what to do: hold the phone above the
// back of a card, and the footballer rises.
TransitionScreen {
    id: cover

    property bool isOpening: false
    // The phone comes from the side, 0, to its place above the card. Then the footballer rises in it.
    property real aim: 0
    property real rise: 0

    anchors.fill: parent

    WholeScreen {
        id: night
        PointerItem { anchors.fill: parent }
        StadiumBackdrop { anchors.fill: parent }
        Rectangle { anchors.fill: parent; color: Style.night; opacity: 0.45 }
    }
    Item {
        id: lesson
        anchors.fill: parent
        visible: cover.isOpening

        TitleText {
            id: title
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 0.1 * parent.height }
            width: parent.width - 2 * Style.margin
            TextTranslator { textId: "ar_cover_title" }
        }
        Picture {
            id: back
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: 40 }
            width: 330
            height: 1.4 * width
            radius: 20
            source: "qrc:/Assets/Pictures/Viewer/back.jpg"
        }
        Rectangle {
            id: phone
            x: (parent.width - width) / 2 + (1 - cover.aim) * 0.8 * parent.width
            y: (parent.height - height) / 2
            width: 520
            height: 900
            radius: 70
            rotation: 14 * (1 - cover.aim)
            color: "transparent"
            border { width: 22; color: "#10131c" }

            Rectangle {
                anchors { fill: parent; margins: 18 }
                radius: 54
                color: Qt.alpha(Style.haze, 0.35)
                border { width: 4; color: Style.panelEdge }
            }
            Picture {
                id: host
                anchors.horizontalCenter: parent.horizontalCenter
                y: 0.6 * parent.height - height
                width: 390
                height: Math.max(1, 546 * cover.rise)
                fillMode: Image.PreserveAspectCrop
                verticalAlignment: Image.AlignTop
                source: "qrc:/Assets/Pictures/Viewer/host.png"
            }
            Plate {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 0.6 * parent.height - 40
                width: 430
                height: 92
                scale: cover.rise
                Row {
                    anchors.centerIn: parent
                    spacing: Style.gap
                    Repeater { model: 3; Drawing { width: 54; file: "Star" } }
                }
            }
            Rectangle {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 42 }
                width: 76
                height: width
                radius: width / 2
                color: "transparent"
                border { width: 8; color: Style.text }
            }
        }
        BodyText {
            anchors { horizontalCenter: parent.horizontalCenter; top: phone.bottom; topMargin: Style.space }
            width: parent.width - 2 * Style.margin
            horizontalAlignment: Text.AlignHCenter
            TextTranslator { textId: "ar_cover_hint" }
        }
    }
    Drawing {
        anchors.centerIn: parent
        visible: !cover.isOpening
        width: 260
        file: "Ball"
    }

    Animator {
        AnimatorState {
            name: "Intro"
            next: "Loop"
            Move { target: cover; property: "opacity"; end: 0.3; easing.type: Easing.OutQuad }
        }
        AnimatorState {
            name: "Loop"
            loops: true
            duration: 4
            Move { target: cover; property: "aim"; end: 0.9; easing.type: Easing.OutCubic }
            Move { target: cover; property: "rise"; start: 1.2; end: 1.8; easing.type: Easing.OutBack }
        }
        AnimatorState {
            name: "Leave"
            trigger: "Outro"
            next: "Close"
            Move { target: cover; property: "opacity"; from: 1; to: 0; end: 0.4; easing.type: Easing.InQuad }
        }
        AnimatorState { name: "Close" }
    }
}
