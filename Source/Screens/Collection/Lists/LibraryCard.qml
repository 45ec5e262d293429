import QtQuick
import Olvex.UI

// Scales a `CardCell` to the cells of a grid. The list finds it in here and fills it.
Item {
    objectName: cell.cardId

    CardCell {
        id: cell
        litFigure: true
        transformOrigin: Item.TopLeft
        scale: parent.width / width
    }
}
