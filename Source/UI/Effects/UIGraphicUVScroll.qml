import QtQuick

// A `UVScroll` for a `TilePattern` that is visible for a long time: the offset stays within one tile.
UVScroll {
    property point speed: Qt.point(1, 0)

    value: speed
    onTicked: parent.offset = Qt.point(parent.offset.x % 1, parent.offset.y % 1)
}
