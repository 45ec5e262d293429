import Olvex.UI

// The object that it stands in turns, by some degrees in a second.
SceneClock {
    property real value

    onTicked: parent.rotation += value * delta
}
