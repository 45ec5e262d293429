import QtQuick
import Olvex.UI

// A pattern that slides by the game's time, by so many of its tiles in a second. Several of them keep step.
TilePattern {
    id: frame

    property point value: Qt.point(1, 0)

    SceneClock { onTicked: frame.offset = Qt.point(frame.value.x * time % 1, frame.value.y * time % 1) }
}
