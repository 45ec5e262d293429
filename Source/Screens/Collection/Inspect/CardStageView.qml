import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The card between the buttons to its neighbours, its description below, and at the bottom the `foot` with the actions.
CardStage {
    id: stage

    // The first card grows out of the tapped one (0) into its place on the stage (1).
    property real growth: 1
    // Fades in everything around the card, from 0 to 1.
    property real unfolding: 1
    // The next card slides in from the side (0) to its place (1), and pushes out the previous one. That leaves from
    // where it is: it may not have arrived yet.
    property real arrival: 1
    property int arrivesFrom: -1
    property real leavesFrom: 0
    // Lets the card float slowly up and down, from -1 to 1.
    property real floating: 0

    property alias head: head.data
    default property alias foot: foot.data

    component Way: IconButton {
        height: 2 * Style.touchHeight
        y: place.y + (place.height - height) / 2
        opacity: interactable ? stage.unfolding : 0
        sound: Sounds.swipe
        file: "Collection/Arrow"
        plate { width: Style.iconSize; height: Style.iconSize; radius: Style.iconSize / 2 }
        drawing.width: 0.6 * Style.iconSize
    }

    component Glint: Move { target: card; property: "glint"; start: 0.3; end: 0.9; easing.type: Easing.InOutSine }

    anchors.fill: parent
    backdrop: shade
    cardItem: card
    leavingCardItem: leavingCard
    digitalCardInfoUI: info
    nextButton: next
    prevButton: previous

    // The next card comes from the left, since Persian is read from right to left.
    onBrowsed: step => {
        leavesFrom = place.x
        arrivesFrom = -step
        motion.Play("Arrive")
    }

    Shade {
        id: shade
        activeFocusOnTab: true
        night: 0.85
    }
    // The light of the card's rarity.
    Picture {
        id: rays
        width: 2.2 * place.height
        height: width
        x: (stage.width - width) / 2
        y: place.y + (place.height - height) / 2
        opacity: 0.4 * stage.unfolding
        source: "qrc:/Assets/Pictures/Rays.svg"
        asynchronous: true
        sourceSize.width: Style.raysWidth
        color: Style.cardFields[card.face.rarity].top
    }
    Particles {
        anchors.fill: place
        visible: card.face.rarity === 2
        opacity: stage.unfolding
        colors: [Style.gold, Style.goldLight]
        count: 24
        size: 14
        rise: 90
        spin: 0.3
    }
    Item {
        id: head
        y: Style.gap
        width: parent.width
        height: childrenRect.height
        opacity: stage.unfolding
    }
    Item {
        x: stage.leavesFrom - (stage.leavesFrom + stage.arrivesFrom * stage.width) * stage.arrival
        y: place.y
        width: parent.width
        height: place.height
        visible: stage.arrival < 1

        InspectedCard {
            id: leavingCard
            anchors.centerIn: parent
            scale: card.fullScale
            rotation: 8 * parent.x / stage.width
        }
    }
    Item {
        id: place
        x: stage.arrivesFrom * stage.width * (1 - stage.arrival)
        y: head.y + head.height + Style.gap
        width: parent.width
        height: info.restingY - y - Style.space

        InspectedCard {
            id: card

            readonly property real fullScale: Math.min(place.height / height, (stage.width - 1.6 * Style.touchHeight) / width)
            readonly property bool hasOrigin: stage.origin.width > 0
            readonly property point start: hasOrigin ? Qt.point(stage.origin.x + stage.origin.width / 2, stage.origin.y + stage.origin.height / 2 - place.y)
                                                     : Qt.point(place.width / 2, place.height / 2)
            readonly property real startScale: hasOrigin ? stage.origin.width / width : 0.7 * fullScale

            x: start.x + (place.width / 2 - start.x) * stage.growth - width / 2
            y: start.y + (place.height / 2 - start.y) * stage.growth - height / 2 + 9 * stage.floating
            scale: startScale + (fullScale - startScale) * stage.growth
            rotation: 8 * place.x / stage.width
        }
    }
    Way { id: next }
    Way { id: previous; x: parent.width - width; drawing.rotation: 180 }

    CardInfo {
        id: info
        readonly property real restingY: foot.y - height - Style.space
        x: Style.space
        y: restingY + (1 - stage.unfolding) * Style.section
        width: parent.width - 2 * x
        opacity: stage.unfolding
        // Keeps taps on the description from the shade, which closes the popup.
        PointerItem { anchors.fill: parent; z: -1 }
    }
    Item {
        id: foot
        x: Style.space
        y: parent.height - height - Style.space
        width: parent.width - 2 * x
        height: childrenRect.height
        opacity: stage.unfolding
    }

    Animator {
        AnimatorState {
            Track {
                target: stage
                property: "growth"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.26; value: 1.05; easing.type: Easing.InOutSine }
                TrackKey { at: 0.4; value: 1.0; easing.type: Easing.InOutSine }
            }
            Move { target: stage; property: "unfolding"; start: 0.18; end: 0.42; easing.type: Easing.OutCubic }
        }
    }
    // An animator of its own: the player may browse while the first card still grows.
    Animator {
        id: motion
        AnimatorState { Glint {} }
        AnimatorState {
            name: "Arrive"
            Move { target: stage; property: "arrival"; end: 0.3; easing.type: Easing.OutCubic }
            Glint {}
        }
    }
    Animator {
        AnimatorState {
            loops: true
            halfRate: true
            Move { target: rays; property: "rotation"; to: 360; end: 40 }
        }
    }
    Animator {
        AnimatorState {
            loops: true
            halfRate: true
            Track {
                target: stage
                property: "floating"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 1; value: 1.0; easing.type: Easing.OutSine }
                TrackKey { at: 3; value: -1.0; easing.type: Easing.InOutSine }
                TrackKey { at: 4; value: 0.0; easing.type: Easing.InSine }
            }
        }
    }
}
