import Olvex.UI

// Lets its parent grow and shrink, again and again. Nothing uses it yet.
SceneClock {
    property real offset: 0
    property real minScale: 1
    property real maxScale: 1.2
    // In radians per second: 1 takes 6.3 seconds to grow and shrink once.
    property real freq: 1

    onTicked: parent.scale = minScale + Wave((time + offset) * freq) * (maxScale - minScale)
}
