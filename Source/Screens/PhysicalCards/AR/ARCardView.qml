import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// What grows out of a card, in centimetres: a stadium, and in front of it the scores, the footballer and his name. It
// leans back, so that it can be seen well from above, too.
ARCardOverlay {
    id: overlay

    // The camera's lens. The card's place is measured from it, and the footballer turns towards it.
    property Place lens
    property bool showsButtons: true
    // It grows out of the card (0) to its full size (1).
    property real growth: 1
    // How far the footballer has risen, from 0 to 1.
    property real rise: 1
    // Changes only with the footballer. `name` also signals a change when others of his data have changed.
    readonly property string shownName: name

    component Face: Item {
        property alias place: sight.place
        transform: Projection { id: sight; pixelsPerUnit: 60 }
    }
    component Score: Item {
        id: score

        property int index

        width: 3.9 * 60
        height: 1.55 * 60

        RtlText {
            id: label
            anchors { right: parent.right; top: parent.top }
            width: 0.6 * parent.width
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 20
            color: Style.ice
            font { family: Style.titleFont; pixelSize: 42 }
            TextTranslator { textId: overlay.labels[score.index] ?? "" }
        }
        RtlText {
            anchors { left: parent.left; verticalCenter: label.verticalCenter }
            text: overlay.scores[score.index] ?? 0
            color: Style.gold
            font { family: Style.titleFont; pixelSize: 60 }
        }
        SlimBar {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: 24
            value: (overlay.scores[score.index] ?? 0) / 100
            tint: Style.gold
        }
    }
    component Scores: Face {
        id: scores

        property int first

        width: 4.4 * 60
        height: 4.2 * 60

        Rectangle {
            anchors.fill: parent
            radius: 24
            color: Qt.alpha(Style.night, 0.72)
            border { width: 3; color: Qt.alpha(Style.gold, 0.7) }
        }
        Score { index: scores.first; anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 12 } }
        Score { index: scores.first + 1; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 18 } }
    }
    component Knob: IconButton {
        width: 2.1 * 60
        plate.radius: width / 2
        drawing.width: 0.6 * width
    }

    place: middle
    soundButton: sound
    changeEnvButton: change
    environments: [national, palace, golden]
    onShownNameChanged: if (visible) entrance.Play("Rise")

    Place { id: middle; within: overlay.lens }
    Place { id: stage; within: middle; position: Qt.vector3d(0, overlay.reach - 2.6, -0.4); angles: Qt.vector3d(-35, 0, 0); size: Math.max(0.01, 0.8 * overlay.growth) }

    ARStadium { id: national; stage: stage; picture: "08"; wall: "#1f7a55"; sky: "#0d2b4a" }
    ARStadium { id: palace; stage: stage; picture: "10"; wall: "#5b3fb8"; sky: "#1a1148" }
    ARStadium { id: golden; stage: stage; picture: "11"; wall: "#b07a1c"; sky: "#3a2408" }

    Scores { first: 0; visible: overlay.hasCard; place: Place { within: stage; position: Qt.vector3d(4.65, 5, -0.2) } }
    Scores { first: 2; visible: overlay.hasCard; place: Place { within: stage; position: Qt.vector3d(-4.65, 5, -0.2) } }

    ARBillboard { place: pivot; target: overlay.lens; space: ARBillboard.Self; smoothRotation: true }
    Place { id: pivot; within: stage; position: Qt.vector3d(0, 0.9, -1.4); angles: Qt.vector3d(0, 180, 0) }
    Face {
        width: 5.5 * 60
        height: Math.max(1, 7.7 * 60 * overlay.rise)
        place: Place { within: pivot; position: Qt.vector3d(0, 3.85 * overlay.rise, 0); angles: Qt.vector3d(0, 180, 0) }

        PictureSlot {
            anchors.fill: parent
            // While the figure rises, only its upper part is seen.
            whole: false
            verticalAlignment: Image.AlignTop
            address: overlay.figure
            fallback: "Cards/Figure"
        }
    }

    Face {
        id: plate
        width: 13 * 60
        height: 2.1 * 60
        place: Place { within: stage; position: Qt.vector3d(0, 1.1, -2.4) }

        Plate {
            anchors.fill: parent
            colors: Style.goldPlate
            radius: 30

            PictureSlot {
                id: crest
                anchors { right: parent.right; rightMargin: 22; verticalCenter: parent.verticalCenter }
                width: 84
                height: 84
                visible: overlay.hasCard
                fillMode: Image.PreserveAspectFit
                address: overlay.club
                fallback: "Cards/gn-PA"
            }
            PictureSlot {
                id: flag
                anchors { left: parent.left; leftMargin: 26; verticalCenter: parent.verticalCenter }
                width: 88
                height: 58
                radius: 8
                visible: overlay.hasCard
                address: overlay.flag
                fallback: "Cards/gn-PA"
            }
            RtlText {
                anchors { left: flag.right; right: crest.left; margins: 12; verticalCenter: parent.verticalCenter }
                horizontalAlignment: Text.AlignHCenter
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 24
                visible: overlay.hasCard
                text: overlay.name
                color: Style.goldPlate.text
                font { family: Style.titleFont; pixelSize: 74 }
            }
            RtlText {
                anchors { fill: parent; leftMargin: 24; rightMargin: 24 }
                horizontalAlignment: Text.AlignHCenter
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 24
                visible: !overlay.hasCard
                color: Style.goldPlate.text
                font { family: Style.titleFont; pixelSize: 54 }
                TextTranslator { textId: "ar_no_player" }
            }
        }
    }
    Face {
        width: 6.4 * 60
        height: 2.1 * 60
        visible: overlay.showsButtons
        place: Place { within: stage; position: Qt.vector3d(0, -1.3, -2.4) }

        Knob { id: sound; anchors.right: parent.right; file: "Viewer/Voice" }
        Knob { id: change; anchors.left: parent.left; file: "Viewer/Stadium" }
    }

    Animator {
        id: entrance
        AnimatorState {
            name: "Grow"
            next: "Rise"
            Track {
                target: overlay
                property: "rise"
                TrackKey { at: 0; value: 0.0 }
            }
            Move { target: overlay; property: "growth"; end: 0.35; easing.type: Easing.OutBack }
        }
        AnimatorState {
            name: "Rise"
            Move { target: overlay; property: "rise"; end: 0.45; easing.type: Easing.OutBack }
        }
    }
}
