import QtQuick
import Olvex.UI

// A place in a grid of cards, which is as large as the grid makes it. Its name is the card's number.
Item {
    objectName: cell.cardId

    CardCell {
        id: cell
        litFigure: true
        transformOrigin: Item.TopLeft
        scale: parent.width / width
    }
}
