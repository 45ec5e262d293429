import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The pack falls into the light and lands with weight, its strip is torn off, and it sinks to the foot of the screen. Out
// of it rises one card after the other, its back first.
CardSetOpeningPopup {
    id: opening

    // How high above its landing the pack is, and how far it gives way there.
    property real fall: 1
    property real squash: 0
    property real tear: 0
    // Down to the foot of the screen.
    property real sink: 0
    property real trembling: 0
    property real light: 0
    property real flash: 0
    // Of the card: halfway it has left the pack.
    property real rise: 0
    property real leave: 0

    readonly property int greatness: motion.states
    readonly property color tint: nextRarity < 0 ? Style.ice : Style.cardEdges[nextRarity]

    component PackPart: Item {
        id: part
        property alias place: projection.place
        property alias source: picture.source
        width: 360
        height: 500
        transform: Projection { id: projection; dots: 58 }
        Picture { id: picture; anchors.fill: parent; sourceSize.width: 720 }
    }

    component Move: Track {
        id: move
        property real start: 0
        property real end: 1
        property real from: 0
        property real to: 1
        property int curve: Easing.OutCubic
        target: opening
        TrackKey { at: 0; value: move.from }
        TrackKey { at: move.start; value: move.from }
        TrackKey { at: move.end; value: move.to; easing.type: move.curve }
    }

    anchors.fill: parent
    openingAnimationRoot: stage
    packAnimator: motion
    waitingSign: waiting
    responseWaitingAnimator: patience
    nextCardButton: next
    skipButton: skip
    revealingCard: ordinaryCard
    revealingCardLast: greatCard
    collectionViewRoot: collection
    collectionAnimator: collectionMotion
    collectionView: cards
    collectionSeparator: separator
    refundGold: gold
    refundToken: token
    continueButton: done

    Shade { sound: null }
    WholeScreen {
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: "#f5040a1c" }
                GradientStop { position: 0.7; color: "#f50b2547" }
                GradientStop { position: 1; color: "#f514506b" }
            }
        }
    }

    Item {
        id: stage
        anchors.fill: parent

        // Behind a great card.
        Picture {
            id: beams
            anchors.centerIn: parent
            anchors.verticalCenterOffset: -0.08 * parent.height
            width: 1.5 * parent.width
            height: width
            sourceSize.width: 720
            source: "qrc:/Assets/Pictures/Packs/Beams.svg"
            color: opening.tint
            opacity: opening.greatness > 0 && opening.rise > 0.5 ? (1 - opening.leave) * (0.35 + 0.3 * opening.greatness) : 0
            Animator {
                AnimatorState {
                    loops: true
                    Track { target: beams; property: "rotation"; TrackKey { at: 0; value: 0.0 } TrackKey { at: 40; value: 360.0 } }
                }
            }
        }

        World {
            id: world
            anchors.fill: parent

            Place {
                id: pack
                position: Qt.vector3d(0.25 * opening.trembling, 17 * opening.fall - 0.5 * opening.squash - 9.6 * opening.sink, 0)
                angles: Qt.vector3d(-14 * opening.squash, 50 * opening.fall, 14 * opening.fall + 3 * opening.trembling)
                size: 1 - 0.05 * opening.squash
            }
            Place { id: farWall; within: pack; position: Qt.vector3d(0, -0.4, 0.05) }
            Place { id: nearWall; within: pack; position: Qt.vector3d(0, -0.55, 0) }
            Place { id: emblem; within: pack; position: Qt.vector3d(0, 0.14, 0) }
            Place {
                id: strip
                within: pack
                position: Qt.vector3d(-11 * opening.tear, 4.3 + 7 * opening.tear * (1.3 - opening.tear), -3 * opening.tear)
                angles: Qt.vector3d(0, 0, 70 * opening.tear)
            }
            Place {
                id: cardPlace
                readonly property real out: Math.min(1, 2 * opening.rise)
                readonly property real forth: Math.max(0, 2 * opening.rise - 1)
                position: Qt.vector3d(-13 * opening.leave, -10 + 9.2 * out + 2.6 * forth, -[3.4, 6, 9][opening.greatness] * forth)
                angles: Qt.vector3d(0, (opening.greatness > 1 ? 540 : 180) * (1 - forth), 25 * opening.leave)
            }

            PackPart { source: "qrc:/Assets/Pictures/Packs/Back.svg"; place: farWall; visible: opening.tear > 0 }
            // The light in the pack has the next card's colour.
            Picture {
                id: glow
                readonly property real strength: opening.light * opening.sink * (opening.nextRarity < 0 ? 0 : 1)
                x: (parent.width - width) / 2
                y: (10 + 4.9) / 20 * parent.height - height / 2
                width: (0.8 + 0.35 * strength) * parent.width
                height: 0.7 * width
                sourceSize.width: 400
                source: "qrc:/Assets/Pictures/Effects/Halo.svg"
                color: opening.tint
                opacity: Math.min(1, strength)
                visible: opacity > 0
            }
            Item {
                id: card
                z: opening.rise > 0.5 ? 5 : 0
                width: ordinaryCard.width
                height: ordinaryCard.height
                visible: opening.rise > 0 && opening.leave < 1
                transform: Projection { id: seen; place: cardPlace; dots: 130 }

                InspectedCard { id: ordinaryCard; visible: !seen.showsBack && opening.greatness < 2 }
                Item {
                    anchors.fill: parent
                    visible: !seen.showsBack && opening.greatness === 2
                    CardGlow { anchors.margins: -70 }
                    InspectedCard { id: greatCard }
                }
                CardBack {
                    visible: seen.showsBack
                    transformOrigin: Item.TopLeft
                    scale: card.width / width
                }
            }
            PackPart { z: 2; source: opening.pack.pouch; place: nearWall }
            Item {
                z: 3
                width: 166
                height: 166
                transform: Projection { place: emblem; dots: 58 }
                Picture { anchors.fill: parent; sourceSize.width: 332; source: opening.pack.emblem }
            }
            Item {
                z: 4
                width: 360
                height: 64
                visible: opening.tear < 1
                transform: Projection { place: strip; dots: 58 }
                Picture { anchors.fill: parent; sourceSize.width: 720; source: opening.pack.strip }
            }
        }
        Motes {
            anchors.fill: parent
            visible: opening.greatness === 2 && opening.rise > 0.5 && opening.leave < 1
            colors: [Style.gold, Style.goldLight, opening.tint]
            count: 50
            size: 18
            rise: 160
            spin: 0.5
        }
        WholeScreen { Rectangle { anchors.fill: parent; opacity: opening.flash } }

        // The whole screen leads on.
        BaseButton {
            id: next
            anchors.fill: parent
            pushScale: 1
        }
        BodyText {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
            wrapMode: Text.NoWrap
            opacity: next.interactable ? 1 : 0
            style: Text.Outline
            styleColor: Style.night
            TextTranslator { textId: "lbl_pack_next" }
        }
        TextButton {
            id: skip
            anchors { left: parent.left; top: parent.top; margins: Style.space }
            height: 0.8 * Style.touchHeight
            TextTranslator { textId: "lbl_pack_skip" }
        }
        Item {
            id: waiting
            anchors.fill: parent
            WaitingBall { id: ball }
            Animator {
                id: patience
                AnimatorState {}
                AnimatorState {
                    name: "TTC_Outro"
                    Track { target: waiting; property: "opacity"; TrackKey { at: 0; value: 1.0 } TrackKey { at: 0.25; value: 0.0 } }
                }
            }
        }

        Animator {
            id: motion
            property int states: 0

            AnimatorState {}
            AnimatorState {
                name: "Enter"
                trigger: "Enter_Pack"
                Move { property: "fall"; from: 1; to: 0; end: 0.36; curve: Easing.InQuad }
                Track {
                    target: opening
                    property: "squash"
                    TrackKey { at: 0; value: 0.0 }
                    TrackKey { at: 0.36; value: 0.0 }
                    TrackKey { at: 0.43; value: 1.0; easing.type: Easing.OutQuad }
                    TrackKey { at: 0.62; value: 0.0; easing.type: Easing.OutBack }
                }
                Move { property: "tear"; start: 0.62; end: 0.9; curve: Easing.InQuad }
                Move { property: "sink"; start: 0.86; end: 1.2; curve: Easing.InOutCubic }
                Move { property: "light"; start: 0.9; end: 1.2; to: 0.6 }
                Move { property: "rise"; to: 0; end: 0.1 }
            }
            // The greater the card, the longer the way to it.
            AnimatorState {
                name: "Open"
                trigger: "Open_Card"
                when: motion.states === 0
                Move { property: "leave"; to: 0; end: 0.01 }
                Move { property: "rise"; end: 0.36 }
            }
            AnimatorState {
                name: "OpenGreater"
                trigger: "Open_Card"
                when: motion.states === 1
                Move { property: "leave"; to: 0; end: 0.01 }
                Move { property: "light"; from: 0.6; to: 1.2; end: 0.25 }
                Move { property: "rise"; start: 0.2; end: 0.8 }
            }
            AnimatorState {
                name: "OpenGreatest"
                trigger: "Open_Card"
                when: motion.states === 2
                Move { property: "leave"; to: 0; end: 0.01 }
                Move { property: "light"; from: 0.6; to: 2; end: 0.6; curve: Easing.InQuad }
                Track {
                    target: opening
                    property: "trembling"
                    TrackKey { at: 0; value: 0.0 }
                    TrackKey { at: 0.1; value: 0.5 }
                    TrackKey { at: 0.2; value: -0.6 }
                    TrackKey { at: 0.3; value: 0.8 }
                    TrackKey { at: 0.4; value: -1.0 }
                    TrackKey { at: 0.5; value: 1.0 }
                    TrackKey { at: 0.6; value: 0.0 }
                }
                Move { property: "rise"; start: 0.55; end: 1.5 }
                Track {
                    target: opening
                    property: "flash"
                    TrackKey { at: 0; value: 0.0 }
                    TrackKey { at: 1.0; value: 0.0 }
                    TrackKey { at: 1.08; value: 0.75 }
                    TrackKey { at: 1.45; value: 0.0; easing.type: Easing.OutQuad }
                }
            }
            AnimatorState {
                name: "Leave"
                trigger: "Exit"
                Move { property: "leave"; end: 0.2; curve: Easing.InQuad }
                Move { property: "light"; from: 0.6; to: 0.6; end: 0.2 }
            }
        }
    }

    Item {
        id: collection
        anchors.fill: parent

        TitleText {
            id: title
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.margin }
            TextTranslator { textId: "lbl_pack_cards" }
        }
        DigitalCardCollectionView {
            id: cards
            x: Style.space
            width: parent.width - 2 * x
            anchors { top: title.bottom; topMargin: Style.space; bottom: gains.top; bottomMargin: Style.space }
            itemContent: grid
            itemTemplate: Component { CardCell {} }

            ScrollView {
                anchors.fill: parent
                horizontal: false
                clip: true
                Item {
                    width: cards.width
                    height: grid.height * grid.scale
                    Grid {
                        id: grid
                        columns: 4
                        padding: 14
                        spacing: 24
                        layoutDirection: Qt.RightToLeft
                        transformOrigin: Item.TopLeft
                        scale: cards.width / (4 * 300 + 3 * spacing + 2 * padding)
                    }
                }
            }
        }
        Rectangle {
            id: separator
            anchors { top: cards.bottom; horizontalCenter: parent.horizontalCenter }
            width: cards.width
            height: Style.hairline
            color: Style.panelEdge
        }
        Row {
            id: gains
            anchors { horizontalCenter: parent.horizontalCenter; bottom: done.top; bottomMargin: Style.space }
            layoutDirection: Qt.RightToLeft
            spacing: Style.space

            SimpleReward { id: gold }
            SimpleReward { id: token }
            Rectangle {
                width: gold.implicitWidth
                height: gold.implicitHeight
                visible: opening.experience > 0
                radius: Style.radius
                color: Style.well
                border { width: 2 * Style.hairline; color: Style.greenPlate.top }
                Column {
                    anchors.centerIn: parent
                    spacing: 2 * Style.hairline
                    Drawing { anchors.horizontalCenter: parent.horizontalCenter; width: Style.iconSize; file: "Economy/Level" }
                    TitleText { anchors.horizontalCenter: parent.horizontalCenter; text: "+" + opening.experience; color: Style.text; font.pixelSize: Style.textSize }
                    BodyText { anchors.horizontalCenter: parent.horizontalCenter; lineHeight: 1; wrapMode: Text.NoWrap; color: Style.quietText; font.pixelSize: Style.smallSize; TextTranslator { textId: "lbl_experience" } }
                }
            }
        }
        TextButton {
            id: done
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.margin }
            width: 0.6 * parent.width
            colors: Style.goldPlate
            TextTranslator { textId: "lbl_continue" }
        }
        Animator {
            id: collectionMotion
            AnimatorState {}
            AnimatorState {
                name: "Open"
                trigger: "Open"
                Track { target: collection; property: "opacity"; TrackKey { at: 0; value: 0.0 } TrackKey { at: 0.25; value: 1.0 } }
                Track { target: title; property: "scale"; TrackKey { at: 0; value: 0.4 } TrackKey { at: 0.4; value: 1.0; easing.type: Easing.OutBack } }
            }
            AnimatorState {
                name: "Close"
                trigger: "Close"
                Track { target: collection; property: "opacity"; TrackKey { at: 0; value: 1.0 } TrackKey { at: 0.2; value: 0.0 } }
            }
        }
    }
}
