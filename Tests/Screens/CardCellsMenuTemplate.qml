import QtQuick
import Olvex.UI

// A page of a player's collection, with four cards in a row, and two empty places.
AppMenu {
    readonly property alias cells: cells

    component Place: Item {
        width: 240
        height: 336
    }

    anchors.fill: parent
    showsEconomyBar: false

    Flow {
        id: cells
        x: (parent.width - width) / 2
        y: Style.space
        width: 4 * 240
        Repeater {
            model: 12
            Place { CardCell { transformOrigin: Item.TopLeft; scale: 0.76 } }
        }
        Place { DigitalCardNullItem { transformOrigin: Item.TopLeft; scale: 0.76 } }
        Place { DigitalCardNullItem { slot: 3; transformOrigin: Item.TopLeft; scale: 0.76 } }
    }
}
