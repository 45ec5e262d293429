import QtQuick
import Olvex.UI

// Moves its parent from where it is to a target, again and again. Nothing uses it yet.
SceneClock {
    property Item target
    property real timeOffset: 0
    property real speed: 1
    property point begin

    Component.onCompleted: begin = Qt.point(parent.x, parent.y)
    onTicked: {
        const way = (time + timeOffset) * speed;
        const share = way - Math.floor(way);
        const end = parent.parent.mapFromItem(target, 0, 0);
        parent.x = begin.x + share * (end.x - begin.x);
        parent.y = begin.y + share * (end.y - begin.y);
    }
}
