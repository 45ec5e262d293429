import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// One of three cards to choose from. A tap lifts it, and a lifted card can be taken.
DraftDeckSingleCardOption {
    id: option

    property int place
    property alias motion: motion

    transform: motion.drift
    z: lifted ? 1 : 0
    height: 1.4 * width
    cardView: card

    DraftOptionMotion { id: motion; option: option; place: option.place }
    Item {
        anchors.fill: parent
        scale: option.lifted ? 1.08 : 1
        CardCell { id: card; transformOrigin: Item.TopLeft; scale: parent.width / width; detail: scale }
    }
}
