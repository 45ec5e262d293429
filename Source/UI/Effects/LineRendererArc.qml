import QtQuick

// The points of an arc, for an item that draws a line: `PathPolyline { path: arc.points }`. Nothing uses it yet.
QtObject {
    property point offset
    property real radius: 1
    property int count: 12
    // In degrees.
    property real arc: 360
    readonly property var points: Array.from({ length: count }, (_, i) => {
        const angle = arc / (count - 1) * i * Math.PI / 180;
        return Qt.point(offset.x + radius * Math.cos(angle), offset.y + radius * Math.sin(angle));
    })
}
