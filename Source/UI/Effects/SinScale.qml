import Olvex.UI

// The object that it stands in breathes.
SceneClock {
    property real offset: 0
    property real minScale: 1
    property real maxScale: 1.2
    property real freq: 1

    onTicked: parent.scale = minScale + Wave((time + offset) * freq) * (maxScale - minScale)
}
