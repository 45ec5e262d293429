import QtQuick
import Olvex.UI

// A pattern that scrolls by `value` tiles a second of game time. Several of them scroll in step. Nothing uses it yet.
TilePattern {
    id: frame

    property point value: Qt.point(1, 0)

    SceneClock { onTicked: frame.offset = Qt.point(frame.value.x * time % 1, frame.value.y * time % 1) }
}
