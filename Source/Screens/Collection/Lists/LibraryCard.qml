import QtQuick
import Olvex.UI

// A place in a grid of cards, which is as large as the grid makes it.
Item {
    CardCell {
        transformOrigin: Item.TopLeft
        scale: parent.width / width
    }
}
