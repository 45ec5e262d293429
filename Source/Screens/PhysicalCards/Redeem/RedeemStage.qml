import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A card flies up from the player's hand, face down. The light around it swells, more often for a valuable card, and
// then it turns over. The cards of a pack come together, open like a fan, and fly apart.
RedeemFeedbackItem {
    id: stage

    // Set by the animation: the card moves into the middle (`arrival`), waits (`patience`), and turns over.
    property real arrival: 0
    property real patience: 0
    property real turn: 0
    property real burst: 0
    property real flash: 0
    property real quake: 0
    property real naming: 0
    property real leave: 0
    // It sways a little while the player looks at it.
    property real sway: 0

    readonly property bool isPack: look.cards > 1
    readonly property real turnAt: look.length - 1.7
    readonly property real turnTime: 0.45 + 0.35 * look.force
    readonly property bool isTurned: turn > 0.5

    // The light is at its height when the card turns.
    readonly property real breath: patience * (look.swells + 0.5)
    readonly property real swell: Math.pow(Math.sin(Math.PI * breath), 2) * (0.4 + 0.6 * patience)
    readonly property real light: (isTurned ? 0.8 : 0.2 * arrival + 0.8 * swell) * (1 - leave)
    readonly property real ripple: (breath + 0.5) % 1
    readonly property real trembling: isTurned ? 0 : look.force * patience * patience * Math.sin(55 * patience * turnAt)

    // These pictures are made in the show's colour when it begins. So they are small.
    component Glow: Picture {
        anchors.centerIn: heart
        sourceSize.width: 180 * Style.sharpness
        source: "qrc:/Assets/Pictures/Effects/Halo.svg"
        color: stage.look.light
        visible: opacity > 0
        asynchronous: true
    }

    anchors.fill: parent
    world: world
    cardHolder: isPack ? null : holder
    animator: film
    messages: messages
    transform: Translate { x: 9 * stage.quake; y: -26 * stage.quake }

    MessageCallback { id: messages }

    WholeScreen {
        opacity: Math.min(1, 1.5 * stage.arrival) * (1 - stage.leave)
        Rectangle {
            anchors { fill: parent; margins: -40 }
            gradient: Gradient {
                GradientStop { position: 0; color: stage.look.ground }
                GradientStop { position: 0.5; color: Qt.tint(stage.look.ground, Qt.alpha(stage.look.sky, 0.25 + 0.75 * stage.light)) }
                GradientStop { position: 1; color: stage.look.ground }
            }
        }
    }
    // Behind the card's middle.
    Item { id: heart; anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -0.045 * parent.height } }
    Picture {
        id: scenery
        anchors.centerIn: heart
        width: 1.7 * parent.width
        height: width
        sourceSize.width: 900 * Style.sharpness
        asynchronous: true
        source: stage.look.scenery ? "qrc:/Assets/" + stage.look.scenery : ""
        scale: 0.6 + 0.25 * stage.patience + 0.15 * stage.burst
        opacity: 0.12 * stage.arrival + 0.88 * stage.light
    }
    Glow {
        width: 2.1 * parent.width
        height: width
        sourceSize.width: 360 * Style.sharpness
        source: "qrc:/Assets/Pictures/Packs/Beams.svg"
        rotation: -0.6 * scenery.rotation
        opacity: stage.isTurned && stage.look.force > 0.6 ? 0.55 * stage.burst * (1 - stage.leave) : 0
    }
    Glow {
        width: (1.25 + 0.5 * stage.light) * parent.width
        height: 1.25 * width
        opacity: 0.85 * stage.light
    }
    Glow {
        width: (0.5 + 1.6 * stage.ripple) * parent.width
        height: width
        source: "qrc:/Assets/Pictures/Packs/Ring.svg"
        opacity: stage.patience > 0 && stage.breath > 0.5 && !stage.isTurned ? 1 - stage.ripple : 0
    }

    World {
        id: world
        anchors.fill: parent

        Place {
            id: middle
            readonly property real fullSize: (stage.isWide ? 0.93 / 10.5 : 0.7 / 7.5) * world.width / world.height * 20
            readonly property real leap: Math.sin(Math.PI * stage.turn) * (2 + 5 * stage.look.force)
            position: Qt.vector3d(0.2 * stage.trembling, 0.9 - 21 * (1 - stage.arrival) + 20 * stage.leave, -leap)
            angles: Qt.vector3d(-20 * (1 - stage.arrival), 0, 35 * (1 - stage.arrival) + 3 * stage.trembling - 12 * stage.leave)
            size: fullSize * (0.76 + 0.14 * stage.swell * (1 - stage.turn) + 0.24 * stage.turn) * (1 - 0.5 * stage.leave)
        }
        // The cards with the greatest shows turn more often.
        Place {
            id: holder
            within: middle
            angles: Qt.vector3d(1.5 * stage.sway, (stage.look.force > 0.6 ? 540 : 180) * (1 - stage.turn) + 25 * (1 - stage.arrival) + 7 * stage.sway, 0)
        }

        Repeater {
            model: stage.isPack ? stage.look.cards : 0

            Item {
                id: back

                readonly property real side: index - (stage.look.cards - 1) / 2
                readonly property real opening: Math.min(1, 1.4 * stage.patience)

                width: 750
                height: 1050
                visible: stage.turn < 1
                opacity: 1 - stage.turn * stage.turn
                transform: Projection { place: place; pixelsPerUnit: 100 }

                PrintedBack { anchors.fill: parent }
                Place {
                    id: place
                    within: middle
                    position: Qt.vector3d(back.side * (0.15 + 1.35 * back.opening + 7 * stage.turn), -0.22 * back.side * back.side * back.opening + 3 * stage.turn, -0.1 * index - 9 * stage.turn)
                    angles: Qt.vector3d(0, 0, -back.side * (1 + 8 * back.opening + 20 * stage.turn))
                    size: 0.85
                }
            }
        }
    }

    Glow {
        width: (0.3 + 1.5 * stage.burst) * parent.width
        height: width
        rotation: 20 * stage.burst
        sourceSize.width: 360 * Style.sharpness
        source: "qrc:/Assets/Pictures/Packs/Sparks.svg"
        opacity: stage.burst > 0 ? (1 - stage.burst * stage.burst) * (0.4 + 0.6 * stage.look.force) : 0
    }
    Particles {
        anchors.fill: parent
        visible: stage.isTurned
        opacity: 1 - stage.leave
        colors: stage.look.sparks.map(spark => Qt.lighter(spark, 1))
        count: 10 + 60 * stage.look.force
        size: 20
        rise: stage.look.force > 0.6 ? -170 : 90
        spin: 0.5
    }
    TitleText {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: (stage.isPack ? 0.07 : 0.775) * parent.height }
        width: parent.width - 2 * Style.margin
        visible: stage.naming > 0
        opacity: Math.min(1, 2 * stage.naming) * (1 - stage.leave)
        scale: 2.4 - 1.4 * stage.naming
        color: Qt.lighter(stage.look.light, 1.35)
        style: Text.Outline
        styleColor: stage.look.ground
        font.pixelSize: 140
        TextTranslator { textId: stage.look.title }
    }
    WholeScreen {
        visible: stage.flash > 0
        Rectangle { anchors { fill: parent; margins: -40 } color: Qt.lighter(stage.look.light, 1.25); opacity: stage.flash * (0.2 + 0.65 * stage.look.force) }
    }

    Animator {
        AnimatorState {
            loops: true
            Track {
                target: stage
                property: "sway"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 1.1; value: 1.0; easing.type: Easing.OutSine }
                TrackKey { at: 3.3; value: -1.0; easing.type: Easing.InOutSine }
                TrackKey { at: 4.4; value: 0.0; easing.type: Easing.InSine }
            }
        }
    }
    Animator {
        AnimatorState {
            loops: true
            Move { target: scenery; property: "rotation"; to: 360 * stage.look.turns; end: 60 }
        }
    }

    // The animation

    Animator {
        id: film

        AnimatorState {
            duration: stage.look.length
            Move { target: stage; property: "arrival"; end: 0.7; easing.type: Easing.OutQuart }
            Move { target: stage; property: "patience"; start: 0.55; end: stage.turnAt }
            Move {
                target: stage; property: "turn"
                start: stage.turnAt; end: stage.turnAt + stage.turnTime; easing.type: Easing.OutQuad
            }
            Move {
                target: stage; property: "burst"
                start: stage.turnAt + 0.15; end: stage.turnAt + 1.1; easing.type: Easing.OutCubic
            }
            Move {
                target: stage; property: "naming"
                start: stage.turnAt + stage.turnTime; end: stage.turnAt + stage.turnTime + 0.22; easing.type: Easing.InQuad
            }
            Track {
                target: stage
                property: "flash"
                TrackKey { at: stage.turnAt; value: 0.0 }
                TrackKey { at: stage.turnAt + 0.12; value: 1.0 }
                TrackKey { at: stage.turnAt + 0.5; value: 0.0; easing.type: Easing.OutQuad }
            }
            Track {
                target: stage
                property: "quake"
                TrackKey { at: stage.turnAt + stage.turnTime + 0.2; value: 0.0 }
                TrackKey { at: stage.turnAt + stage.turnTime + 0.24; value: -stage.look.force }
                TrackKey { at: stage.turnAt + stage.turnTime + 0.3; value: 0.6 * stage.look.force }
                TrackKey { at: stage.turnAt + stage.turnTime + 0.42; value: 0.0 }
            }
            ClipEvent { at: stage.turnAt + 0.2; onReached: if (stage.isPack) messages.TriggerMessage("DisplayMultiCard") }
            ClipEvent { at: stage.look.length; onReached: messages.TriggerMessage("Finished") }
        }
        AnimatorState {
            trigger: "Outro"
            Move { target: stage; property: "leave"; end: 0.4; easing.type: Easing.InCubic }
        }
    }
}
