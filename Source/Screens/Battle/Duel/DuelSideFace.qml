import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// One half of the duel: the card, its force in large digits, its attributes and its deck. The opponent's half is laid out
// upside down, but its texts and pictures are upright.
DuelSide {
    id: side

    property bool isOpponent: false
    readonly property alias force: force
    readonly property alias deck: pile
    // 1 while the card touches the other one, 0 at its own place, negative while it comes from outside the screen.
    property real lunge: 0
    // From 0 to 1: the numbers appear.
    property real count: 1
    // From 0 to 1 once the duel is decided.
    property real triumph: 0
    property real defeat: 0
    readonly property real cardScale: Math.min(2, 0.51 * height / 280)
    // Where the card's middle rests.
    readonly property real level: height / 2 + (isOpponent ? 30 : -10)

    mainCard: card
    goalKeeper: keeper.item
    personalAttribs: attributes
    drawPileObj: pile
    drawPileAnimator: pileChange
    curveControl: bend
    onGuarded: keeper.active = true

    Item { id: bend; x: parent.width * (side.isOpponent ? 0.9 : 0.1); y: parent.height / 2 }

    component Standing: Item {
        id: standing
        default property alias content: scaled.data
        width: 240 * side.cardScale
        height: 280 * side.cardScale
        Item { id: scaled; transformOrigin: Item.TopLeft; scale: side.cardScale }
    }
    Standing {
        x: 0.42 * parent.width - width / 2 + 70
        y: side.level + Math.min(0, side.lunge) * (cardPlace.seam - side.level) - height / 2 + (side.isOpponent ? -70 : 70)
        rotation: 7
        opacity: 0.9
        Loader { id: keeper; active: false; sourceComponent: GroundCardView {} }
    }
    Standing {
        id: cardPlace
        readonly property real seam: side.isOpponent ? parent.height - height / 2 : height / 2
        x: 0.42 * parent.width - width / 2 + side.lunge * 0.08 * parent.width
        y: side.level + side.lunge * (seam - side.level) - height / 2
        scale: 1 + 0.12 * side.triumph - 0.15 * side.defeat
        rotation: (side.isOpponent ? -9 : 9) * side.defeat
        opacity: 1 - 0.5 * side.defeat
        GroundCardView { id: card }
    }
    Rays {
        z: -1
        x: cardPlace.x + (cardPlace.width - width) / 2
        y: cardPlace.y + (cardPlace.height - height) / 2
        width: 1.1 * parent.width
        visible: side.triumph > 0
        opacity: side.triumph
        Rotator { value: 40 }
    }

    Item {
        id: force
        x: parent.width - width - Style.margin
        y: side.level - height / 2
        width: 250
        height: 250
        scale: side.count

        CardNumber {
            id: number
            anchors.fill: parent
            kind: side.attacks ? "Attack" : "Defense"
            text: side.sum
        }
    }
    Connections {
        target: side
        function onSumChanged() { growth.Play("Grow"); }
    }
    Animator {
        id: growth
        AnimatorState { name: "Rest" }
        AnimatorState {
            name: "Grow"
            next: "Rest"
            Move { target: number; property: "scale"; from: 1.4; end: 0.35; easing.type: Easing.OutBack }
        }
    }

    Column {
        id: attributes
        objectName: "Attributes"
        x: Style.space
        y: side.level - height / 2
        spacing: 10

        Repeater {
            model: ["Control", "Speed", "Accuracy", "Power", "Leadership"]
            DuelAttribute { kind: modelData }
        }
    }
    Item {
        id: pile
        visible: side.hasDrawPile
        scale: side.count
        x: force.x + (force.width - width) / 2
        y: side.isOpponent ? force.y - height - Style.gap : force.y + force.height + Style.gap
        width: 170
        height: 92

        DisplayChip { anchors.fill: parent }
        Drawing { x: 12; anchors.verticalCenter: parent.verticalCenter; file: "Cards"; width: 66 }
        TitleText {
            id: count
            x: 82
            width: 74
            anchors.verticalCenter: parent.verticalCenter
            text: side.drawPile
            font.pixelSize: Style.textSize + 8
        }
    }
    Animator {
        id: pileChange
        AnimatorState { name: "Rest" }
        AnimatorState {
            name: "Drawn"
            trigger: "Decrease"
            next: "Rest"
            Move { target: count; property: "scale"; from: 1.5; end: 0.3; easing.type: Easing.OutCubic }
        }
        AnimatorState {
            name: "Intro"
            next: "Rest"
            Move { target: pile; property: "opacity"; end: 0.25 }
            Move { target: count; property: "scale"; from: 2.5; end: 0.4; easing.type: Easing.OutBack }
        }
    }
}
