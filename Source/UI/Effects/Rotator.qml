import Olvex.UI

// Turns its parent by `value` degrees per second.
SceneClock {
    property real value

    onTicked: parent.rotation += value * delta
}
