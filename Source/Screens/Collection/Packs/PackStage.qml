import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// A pack falls on the pitch with weight, its strip is torn off, and it sinks to the foot of the screen. Out of it rises
// one card after the other, its back first.
Item {
    id: stage

    // A `PackFace`.
    property var pack
    // The rarity of the next card. -1 while it is unknown.
    property int nextRarity: -1
    readonly property alias motion: motion
    readonly property alias ordinaryCard: ordinaryCard
    readonly property alias greatCard: greatCard

    signal packFalls()

    // How high the pack is above the ground, and how much the landing compresses it.
    property real fall: 1
    property real squash: 0
    property real tear: 0
    // The pack sinks to the bottom of the screen, and the pitch follows slowly (`tilt`).
    property real sink: 0
    property real tilt: 0
    property real trembling: 0
    property real quake: 0
    property real light: 0
    property real flash: 0
    // The brightness of the floodlights. They go on when the pack lands, and are dimmed before the greatest card.
    property real lamps: 0
    // The shock wave on the ground, and the sparks that fly apart.
    property real wave: 0
    property real burst: 0
    // The card rises (at 0.5 it has left the pack), turns its face to the player, and leaves the screen.
    property real rise: 0
    property real turn: 0
    property real leave: 0
    // It sways a little while the player looks at it.
    property real sway: 0
    // After the last card, or when the player skips the rest, everything stops. Then it fades, and the pack sinks (`end`).
    property bool isOver: false
    property real end: 0

    // How spectacular the entrance of the current card is, from 0 to 2: the last two cards of a pack have 1 and 2.
    readonly property int greatness: motion.states
    readonly property color tint: nextRarity < 0 ? Style.ice : Style.cardEdges[nextRarity]
    readonly property color cardTint: Style.cardEdges[ordinaryCard.face.rarity]
    readonly property bool isShown: turn > 0.5 && leave < 1
    // A skipped card leaves like any other.
    readonly property real away: Math.max(leave, 2 * end)

    // The size of a unit of the `World` on the screen, and the height at which the pack's opening is.
    readonly property real unit: height / 20
    readonly property real mouth: height / 2 - (4.3 + pack3d.position.y) * unit

    component PackPart: Item {
        property alias place: projection.place
        property alias source: picture.source
        width: 360
        height: 500
        transform: Projection { id: projection; pixelsPerUnit: 58 }
        Picture { id: picture; anchors.fill: parent; sourceSize.width: 720 * Style.sharpness; asynchronous: true }
    }
    // Changing the colour of a picture takes time, so invisible ones keep theirs. Blurred light needs few pixels.
    component Light: Picture {
        id: light
        property color tint: "#ffffff"
        visible: opacity > 0
        asynchronous: true
        Binding {
            target: light
            property: "color"
            value: light.tint
            when: light.visible
            restoreMode: Binding.RestoreNone
        }
    }
    component Glow: Light {
        sourceSize.width: 120 * Style.sharpness
        source: "qrc:/Assets/Pictures/Effects/Halo.svg"
    }

    readonly property point shock: Qt.point(8 * quake, -22 * quake)

    visible: end < 1
    opacity: 1 - end
    transform: Translate { x: stage.shock.x; y: stage.shock.y }

    // What the landing does to the ground
    Glow {
        anchors.horizontalCenter: parent.horizontalCenter
        y: stage.mouth + 8.6 * stage.unit - height / 2
        width: (9 + 6 * stage.fall) * stage.unit
        height: 0.16 * width
        tint: Style.night
        opacity: 1 - stage.fall
    }
    Glow {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 0.735 * parent.height - height / 2
        width: (3 + 20 * stage.wave) * stage.unit
        height: 0.22 * width
        sourceSize.width: 360 * Style.sharpness
        source: "qrc:/Assets/Pictures/Packs/Ring.svg"
        opacity: stage.wave > 0 ? 1 - stage.wave : 0
    }

    // Behind a great card
    Light {
        id: beams
        anchors { centerIn: parent; verticalCenterOffset: -0.09 * parent.height }
        width: 0.9 * parent.height
        height: width
        sourceSize.width: 480 * Style.sharpness
        source: "qrc:/Assets/Pictures/Packs/Beams.svg"
        tint: stage.cardTint
        opacity: stage.greatness > 0 && stage.isShown ? (1 - stage.leave) * (0.3 + 0.3 * stage.greatness) : 0
        Animator {
            AnimatorState {
                loops: true
                Move { target: beams; property: "rotation"; to: 360; end: 40 }
            }
        }
    }
    Glow {
        anchors.centerIn: beams
        width: (0.6 + 0.2 * stage.greatness) * parent.height
        height: width
        tint: stage.cardTint
        opacity: stage.isShown ? (1 - stage.leave) * (0.25 + 0.35 * stage.greatness) : 0
    }

    World {
        id: world
        anchors.fill: parent

        Place {
            id: pack3d
            position: Qt.vector3d(0.22 * stage.trembling, 17 * stage.fall - 0.6 - 0.5 * stage.squash - 10.3 * (stage.sink + 0.5 * stage.end), 0)
            angles: Qt.vector3d(-14 * stage.squash, 50 * stage.fall, 14 * stage.fall + 2.5 * stage.trembling)
            size: 1 - 0.05 * stage.squash
        }
        Place { id: farWall; within: pack3d; position: Qt.vector3d(0, -0.4, 0.05) }
        Place { id: nearWall; within: pack3d; position: Qt.vector3d(0, -0.55, 0) }
        Place { id: emblem; within: pack3d; position: Qt.vector3d(0, 0.14, 0) }
        // The torn strip hangs on its right end until it flies off.
        Place {
            id: strip
            readonly property real turn: 75 * Math.min(1, 1.5 * stage.tear) * Math.PI / 180
            readonly property real flight: Math.max(0, 3 * stage.tear - 2)
            within: pack3d
            position: Qt.vector3d(3.1 - 3.1 * Math.cos(turn) + 7 * flight, 4.3 + 3.1 * Math.sin(turn) + 6 * flight * (1.4 - flight), -2 * stage.tear)
            angles: Qt.vector3d(0, 0, -75 * Math.min(1, 1.5 * stage.tear) - 120 * flight)
        }
        Place { id: seam; within: pack3d; position: Qt.vector3d(0, 3.75, 0) }
        Place {
            id: cardPlace
            readonly property real out: Math.min(1, 2 * stage.rise)
            readonly property real forth: Math.max(0, 2 * stage.rise - 1)
            position: Qt.vector3d(-13 * stage.away, -11 + 8.4 * out + [3.4, 3.8, 4.3][stage.greatness] * forth, -[3.4, 6.4, 9.6][stage.greatness] * forth)
            angles: Qt.vector3d(2 * stage.sway * forth, 180 * (1 - stage.turn) + 5 * stage.sway * forth, 25 * stage.away)
        }

        PackPart { source: "qrc:/Assets/Pictures/Packs/Back.svg"; place: farWall; visible: stage.tear > 0 }
        // The light in the pack has the next card's colour.
        Light {
            readonly property real strength: Math.min(1.6, stage.light) * stage.sink
            anchors.horizontalCenter: parent.horizontalCenter
            width: (6.6 + 1.6 * strength) * stage.unit
            height: (7 + 6 * strength) * stage.unit
            y: stage.mouth + 0.3 * stage.unit - height
            sourceSize.width: 180 * Style.sharpness
            source: "qrc:/Assets/Pictures/Packs/Shaft.svg"
            tint: stage.tint
            opacity: Math.min(1, strength)
        }
        Glow {
            readonly property real strength: stage.light * stage.sink
            anchors.horizontalCenter: parent.horizontalCenter
            y: stage.mouth - height / 2
            width: (9 + 5 * strength) * stage.unit
            height: 0.6 * width
            tint: stage.tint
            opacity: Math.min(1, strength)
        }
        Item {
            id: card
            z: stage.rise > 0.5 ? 5 : 0
            width: ordinaryCard.width
            height: ordinaryCard.height
            visible: stage.rise > 0 && stage.leave < 1
            transform: Projection { id: seen; place: cardPlace; pixelsPerUnit: 130 }

            InspectedCard { id: ordinaryCard; visible: !seen.showsBack && stage.greatness < 2 }
            InspectedCard { id: greatCard; visible: !seen.showsBack && stage.greatness === 2 }
            CardBack {
                visible: seen.showsBack
                transformOrigin: Item.TopLeft
                scale: card.width / width
            }
        }
        PackPart { z: 2; source: stage.pack?.pouch ?? ""; place: nearWall }
        Item {
            z: 3
            width: 166
            height: 166
            transform: Projection { place: emblem; pixelsPerUnit: 58 }
            Picture { anchors.fill: parent; sourceSize.width: 332 * Style.sharpness; source: stage.pack?.emblem ?? ""; asynchronous: true }
        }
        // Light comes out where the strip is torn off.
        Item {
            z: 3
            width: 560
            height: 130
            visible: stage.tear > 0 && stage.sink < 0.5
            transform: Projection { place: seam; pixelsPerUnit: 58 }
            Glow {
                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(1, 1.5 * stage.tear) * parent.width
                height: Math.min(1, 3 * stage.tear) * parent.height
                tint: Qt.lighter(stage.tint, 1.5)
                opacity: 1 - 2 * stage.sink
            }
        }
        Item {
            z: 4
            width: 360
            height: 64
            visible: stage.tear < 1
            transform: Projection { place: strip; pixelsPerUnit: 58 }
            Picture { anchors.fill: parent; sourceSize.width: 720 * Style.sharpness; source: stage.pack?.strip ?? ""; asynchronous: true }
        }
    }

    // Where the strip comes off
    Glow {
        anchors.horizontalCenter: parent.horizontalCenter
        y: stage.mouth - height / 2
        width: (5 + 9 * stage.tear) * stage.unit
        height: 0.6 * width
        sourceSize.width: 360 * Style.sharpness
        source: "qrc:/Assets/Pictures/Packs/Sparks.svg"
        tint: Qt.lighter(stage.tint, 1.5)
        opacity: stage.tear > 0 ? 1 - stage.tear : 0
    }
    // In front of a great card
    Glow {
        anchors.centerIn: beams
        width: (0.25 + 0.85 * stage.burst) * parent.height
        height: width
        rotation: 20 * stage.burst
        sourceSize.width: 360 * Style.sharpness
        source: "qrc:/Assets/Pictures/Packs/Sparks.svg"
        tint: Qt.lighter(stage.cardTint, 1.5)
        opacity: stage.burst > 0 ? 1 - stage.burst * stage.burst : 0
    }
    Particles {
        anchors.fill: parent
        visible: stage.greatness === 2 && stage.isShown
        colors: [Style.gold, Style.goldLight, stage.cardTint]
        count: 50
        size: 18
        rise: 160
        spin: 0.5
    }
    TitleText {
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: 0.235 * parent.height }
        visible: stage.greatness > 0 && stage.isShown && ordinaryCard.face.rarity > 0
        opacity: 1 - stage.leave
        scale: 1 + 1.5 * Math.max(0, 1 - 4 * (stage.turn - 0.5))
        color: ordinaryCard.face.rarity > 1 ? Style.goldLight : Style.text
        style: Text.Outline
        styleColor: Style.night
        font.pixelSize: stage.greatness > 1 ? 130 : 90
        TextTranslator { textId: ordinaryCard.face.rarity > 1 ? "lbl_rarity_premium" : "lbl_rarity_advance" }
    }
    WholeScreen { Rectangle { anchors { fill: parent; margins: -40 } opacity: stage.flash } }

    Animator {
        AnimatorState {
            loops: true
            Track {
                target: stage
                property: "sway"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 1; value: 1.0; easing.type: Easing.OutSine }
                TrackKey { at: 3; value: -1.0; easing.type: Easing.InOutSine }
                TrackKey { at: 4; value: 0.0; easing.type: Easing.InSine }
            }
        }
    }

    // A great card has a sound before it appears, which skipping stops, and one when it appears.
    Sound { id: greaterRise; clips: ["Sounds/GreaterRise.ogg"]; playMode: Sound.Once }
    Sound { id: greaterStrike; clips: ["Sounds/GreaterStrike.ogg"] }
    Sound { id: greatestRise; clips: ["Sounds/GreatestRise.ogg"]; playMode: Sound.Once }
    Sound { id: greatestStrike; clips: ["Sounds/GreatestStrike.ogg"] }
    readonly property bool isSilent: isOver || !visible
    onIsSilentChanged: if (isSilent) { greaterRise.Stop(); greatestRise.Stop() }

    // The animation

    component Quake: Track {
        id: shock
        property real start: 0
        property real strength: 1
        target: stage
        property: "quake"
        TrackKey { at: shock.start; value: 0.0 }
        TrackKey { at: shock.start + 0.03; value: -shock.strength }
        TrackKey { at: shock.start + 0.09; value: 0.7 * shock.strength }
        TrackKey { at: shock.start + 0.15; value: -0.4 * shock.strength }
        TrackKey { at: shock.start + 0.22; value: 0.0 }
    }
    // A pack enters. With a `start`, the previous pack sinks out of the screen before.
    component Entering: AnimatorState {
        id: entering
        property real start: 0
        readonly property real before: start > 0 ? 1 : 0
        trigger: "Enter_Pack"
        ClipEvent { at: entering.start; onReached: stage.packFalls() }
        Track {
            target: stage
            property: "fall"
            TrackKey { at: 0; value: 1 - entering.before }
            TrackKey { at: entering.start; value: 1 - entering.before }
            TrackKey { at: entering.start + 0.001; value: 1.0 }
            TrackKey { at: entering.start + 0.34; value: 0.0; easing.type: Easing.InQuad }
        }
        Track {
            target: stage
            property: "squash"
            TrackKey { at: entering.start + 0.34; value: 0.0 }
            TrackKey { at: entering.start + 0.4; value: 1.0; easing.type: Easing.OutQuad }
            TrackKey { at: entering.start + 0.58; value: 0.0; easing.type: Easing.OutBack }
        }
        Quake { start: entering.start + 0.34; strength: 0.8 + 0.3 * motion.level }
        Track {
            target: stage
            property: "lamps"
            TrackKey { at: 0; value: entering.before }
            TrackKey { at: entering.start + 0.34; value: entering.before }
            TrackKey { at: entering.start + 0.38; value: 1.0 }
            TrackKey { at: entering.start + 0.43; value: 0.5 }
            TrackKey { at: entering.start + 0.52; value: 1.0 }
        }
        Move {
            target: stage; property: "wave"
            start: entering.start + 0.34; end: entering.start + 0.8; easing.type: Easing.OutCubic
        }
        Track {
            target: stage
            property: "tear"
            TrackKey { at: 0; value: entering.before }
            TrackKey { at: entering.start; value: entering.before }
            TrackKey { at: entering.start + 0.001; value: 0.0 }
            TrackKey { at: entering.start + 0.58; value: 0.0 }
            TrackKey { at: entering.start + 0.92; value: 1.0; easing.type: Easing.InQuad }
        }
        Track {
            target: stage
            property: "sink"
            TrackKey { at: 0; value: entering.before }
            TrackKey { at: entering.start; value: 1.5 * entering.before; easing.type: Easing.InQuad }
            TrackKey { at: entering.start + 0.001; value: 0.0 }
            TrackKey { at: entering.start + 0.84; value: 0.0 }
            TrackKey { at: entering.start + 1.2; value: 1.0; easing.type: Easing.InOutCubic }
        }
        Track {
            target: stage
            property: "tilt"
            TrackKey { at: 0; value: entering.before }
            TrackKey { at: entering.start + 0.3; value: 0.0; easing.type: Easing.InOutSine }
            TrackKey { at: entering.start + 0.84; value: 0.0 }
            TrackKey { at: entering.start + 1.2; value: 1.0; easing.type: Easing.InOutCubic }
        }
        Move {
            target: stage; property: "light"
            to: 0.6; start: entering.start + 0.84; end: entering.start + 1.2; easing.type: Easing.OutCubic
        }
        Move { target: stage; property: "rise"; to: 0; end: 0.1; easing.type: Easing.OutCubic }
        Move { target: stage; property: "turn"; to: 0; end: 0.1; easing.type: Easing.OutCubic }
    }

    Animator {
        id: motion
        speed: stage.isOver ? 0 : 1
        // Set by the `CardSetOpeningPopup`: the pack's place in its tier, from 0, and the `greatness` of the next card.
        property int level: 0
        property int states: 0

        AnimatorState {}
        Entering { name: "Enter"; from: [""] }
        Entering { name: "EnterNext"; start: 0.2 }
        // The greater the card, the longer its entrance.
        AnimatorState {
            name: "Open"
            trigger: "Open_Card"
            when: motion.states === 0
            Move { target: stage; property: "leave"; to: 0; end: 0.01; easing.type: Easing.OutCubic }
            Move { target: stage; property: "rise"; end: 0.36; easing.type: Easing.OutCubic }
            Move { target: stage; property: "turn"; start: 0.12; end: 0.36; easing.type: Easing.OutCubic }
        }
        AnimatorState {
            name: "OpenGreater"
            trigger: "Open_Card"
            when: motion.states === 1
            ClipEvent { at: 0; onReached: greaterRise.Play() }
            ClipEvent { at: 0.45; onReached: greaterStrike.Play() }
            Move { target: stage; property: "leave"; to: 0; end: 0.01; easing.type: Easing.OutCubic }
            Track {
                target: stage
                property: "light"
                TrackKey { at: 0; value: 0.6 }
                TrackKey { at: 0.25; value: 1.3 }
                TrackKey { at: 0.9; value: 0.8 }
            }
            Track {
                target: stage
                property: "trembling"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.06; value: 0.4 }
                TrackKey { at: 0.14; value: -0.5 }
                TrackKey { at: 0.22; value: 0.0 }
            }
            Move { target: stage; property: "rise"; start: 0.2; end: 0.75; easing.type: Easing.OutCubic }
            Move { target: stage; property: "turn"; start: 0.42; end: 0.8; easing.type: Easing.OutBack }
            Move { target: stage; property: "burst"; start: 0.45; end: 0.9; easing.type: Easing.OutCubic }
        }
        AnimatorState {
            name: "OpenGreatest"
            trigger: "Open_Card"
            when: motion.states === 2
            ClipEvent { at: 0; onReached: greatestRise.Play() }
            ClipEvent { at: 1; onReached: greatestStrike.Play() }
            Move { target: stage; property: "leave"; to: 0; end: 0.01; easing.type: Easing.OutCubic }
            Track {
                target: stage
                property: "light"
                TrackKey { at: 0; value: 0.6 }
                TrackKey { at: 0.65; value: 2.4; easing.type: Easing.InQuad }
                TrackKey { at: 1.7; value: 1.0 }
            }
            Track {
                target: stage
                property: "lamps"
                TrackKey { at: 0; value: 1.0 }
                TrackKey { at: 0.4; value: 0.2 }
                TrackKey { at: 1.0; value: 0.2 }
                TrackKey { at: 1.1; value: 1.2 }
                TrackKey { at: 1.5; value: 1.0 }
            }
            Track {
                target: stage
                property: "trembling"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.1; value: 0.4 }
                TrackKey { at: 0.19; value: -0.5 }
                TrackKey { at: 0.28; value: 0.7 }
                TrackKey { at: 0.36; value: -0.8 }
                TrackKey { at: 0.44; value: 1.0 }
                TrackKey { at: 0.52; value: -1.0 }
                TrackKey { at: 0.6; value: 0.0 }
            }
            Move { target: stage; property: "rise"; start: 0.55; end: 1.1; easing.type: Easing.OutCubic }
            Move { target: stage; property: "turn"; start: 0.95; end: 1.4; easing.type: Easing.OutBack }
            Track {
                target: stage
                property: "flash"
                TrackKey { at: 0.94; value: 0.0 }
                TrackKey { at: 1.0; value: 0.85 }
                TrackKey { at: 1.25; value: 0.0; easing.type: Easing.OutQuad }
            }
            Quake { start: 1.02; strength: 1.3 }
            Move { target: stage; property: "burst"; start: 1.0; end: 1.7; easing.type: Easing.OutCubic }
            Move { target: greatCard; property: "glint"; start: 1.15; end: 1.7; easing.type: Easing.InOutSine }
        }
        AnimatorState {
            name: "Leave"
            trigger: "Exit"
            Move { target: stage; property: "leave"; end: 0.2; easing.type: Easing.InQuad }
            Move { target: stage; property: "light"; from: 0.6; to: 0.6; end: 0.2; easing.type: Easing.OutCubic }
        }
    }
}
