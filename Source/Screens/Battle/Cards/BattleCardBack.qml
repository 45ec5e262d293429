import QtQuick
import Olvex.UI

// One of the opponent's cards.
Item {
    id: card

    readonly property Place spot: Place {}

    width: 300
    height: 420
    transform: Projection { place: card.spot; pixelsPerUnit: 300 }

    CardBack { anchors.fill: parent }
}
