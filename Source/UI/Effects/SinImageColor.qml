import QtQuick
import Olvex.UI

// Changes its parent's `color` to `endColor` and back, again and again. It starts at a random point on the way. Nothing uses
// it yet.
SceneClock {
    property color endColor
    // In radians per second: 1 takes 6.3 seconds to `endColor` and back.
    property real freq: 1
    property color startColor
    readonly property int offset: Math.floor(1000 * Math.random())

    Component.onCompleted: startColor = parent.color
    onTicked: {
        const share = Wave((time + offset) * freq);
        const mix = channel => startColor[channel] + share * (endColor[channel] - startColor[channel]);
        parent.color = Qt.rgba(mix("r"), mix("g"), mix("b"), mix("a"));
    }
}
