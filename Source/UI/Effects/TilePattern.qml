import QtQuick

// An endless pattern, cut off at the item's edges. A child can move it:
//
//     TilePattern { source: "Stripes.svg"; UVScroll { value: Qt.point(0, 0.5) } }
Item {
    id: frame

    property alias source: tiles.source
    // How far the pattern has moved to the left, and down, in tiles.
    property point offset

    clip: true

    Image {
        id: tiles
        x: -(1 + frame.offset.x % 1) * sourceSize.width
        y: -(1 - frame.offset.y % 1) * sourceSize.height
        width: frame.width + 2 * sourceSize.width
        height: frame.height + 2 * sourceSize.height
        fillMode: Image.Tile
        horizontalAlignment: Image.AlignLeft
        verticalAlignment: Image.AlignTop
    }
}
