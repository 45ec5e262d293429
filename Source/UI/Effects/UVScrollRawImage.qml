import QtQuick
import Olvex.UI

// A pattern without an end that slides through its frame, by so many of its tiles in a second.
Item {
    id: frame

    property point value: Qt.point(1, 0)
    property alias source: tiles.source

    clip: true

    Image {
        id: tiles
        width: frame.width + 2 * sourceSize.width
        height: frame.height + 2 * sourceSize.height
        fillMode: Image.Tile
        horizontalAlignment: Image.AlignLeft
        verticalAlignment: Image.AlignTop
    }
    SceneClock {
        onTicked: {
            tiles.x = -(1 + frame.value.x * time % 1) * tiles.sourceSize.width;
            tiles.y = -(1 - frame.value.y * time % 1) * tiles.sourceSize.height;
        }
    }
}
