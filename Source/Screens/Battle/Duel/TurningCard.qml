import QtQuick
import Olvex.UI

// A card that lies face down, and is turned over. What stands in it is its face. It stays invisible until `opacity`
// is set.
Item {
    id: card

    // From 0, face down, to 1.
    property real flip: 0
    default property alias content: face.data

    width: 300
    height: 420
    opacity: 0
    transform: Scale {
        origin.x: card.width / 2
        xScale: Math.max(0.02, Math.abs(2 * card.flip - 1))
    }

    CardBack {
        anchors.fill: parent
        visible: card.flip < 0.5
    }
    Item {
        id: face
        anchors.fill: parent
        visible: card.flip >= 0.5
    }
}
