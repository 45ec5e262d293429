import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The cards of a pack, up to nine. They are dealt from the middle, and each turns over on its way.
Item {
    id: pack

    // The addresses of these cards' pictures, below the media root.
    property var cards: []
    readonly property alias motion: motion

    property real deal: 0
    property real gather: 0

    readonly property int columns: cards.length < 2 ? 1 : cards.length < 7 ? 2 : 3
    readonly property int rows: Math.ceil(cards.length / columns)
    readonly property real cardWidth: Math.min((width - (columns + 1) * Style.space) / columns, (0.72 * height - (rows - 1) * Style.space) / rows / 1.4, 0.45 * width)

    Repeater {
        model: pack.cards

        Item {
            id: card

            readonly property int row: Math.floor(index / pack.columns)
            readonly property int inRow: Math.min(pack.columns, pack.cards.length - row * pack.columns)
            // The first one stands at the right.
            readonly property real side: (inRow - 1) / 2 - index % pack.columns
            readonly property real level: row - (pack.rows - 1) / 2
            readonly property real way: Math.max(0, Math.min(1, 2.5 * pack.deal - 1.5 * index / Math.max(1, pack.cards.length - 1)))

            width: pack.cardWidth
            height: 1.4 * width
            x: pack.width / 2 - width / 2 + side * (width + Style.space) * way * (1 - pack.gather)
            y: 0.545 * pack.height - height / 2 + level * (height + Style.space) * way * (1 - pack.gather) - pack.gather * pack.height
            rotation: 20 * side * (1 - way)
            scale: 0.4 + 0.6 * way
            opacity: Math.min(1, 5 * way)
            transform: Scale { origin.x: card.width / 2; xScale: Math.abs(Math.cos(Math.PI * card.way)) }

            PrintedBack { anchors.fill: parent; visible: card.way < 0.5 }
            // Some cards are wider than they are high.
            PictureSlot {
                anchors.fill: parent
                visible: card.way >= 0.5
                fillMode: Image.PreserveAspectFit
                radius: 0.056 * width
                maximumWidth: Math.ceil(pack.cardWidth * Style.pixelsPerUnit)
                address: modelData
                fallback: "Album/Thumbnail"
            }
        }
    }

    Animator {
        id: motion
        AnimatorState { Move { target: pack; property: "deal"; end: 1.3; easing.type: Easing.OutQuad } }
        AnimatorState {
            name: "Outro"
            Move { target: pack; property: "gather"; end: 0.5; easing.type: Easing.InCubic }
        }
    }
}
