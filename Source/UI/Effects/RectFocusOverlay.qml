import QtQuick
import Olvex.UI

// Darkens everything around an object: `RectFocusOverlay { anchors.fill: parent; focusRectTransform: button }`.
Item {
    id: overlay

    property Item focusRectTransform
    property real roundness: 1
    property color color: Style.shade
    property color originalColor

    function resetColor() {
        color = originalColor;
    }
    Component.onCompleted: originalColor = color

    // Between two of the screen's dots, a line would be seen where the parts meet.
    function nearestDot(x: real, y: real): point {
        const place = focusRectTransform.mapToItem(null, x, y);
        return mapFromItem(null, Math.round(place.x), Math.round(place.y));
    }

    component Dark: Rectangle { color: overlay.color }

    SceneClock {
        onTicked: {
            const target = overlay.focusRectTransform;
            if (!target) return;
            const first = overlay.nearestDot(0, 0);
            const last = overlay.nearestDot(target.width, target.height);
            hole.x = first.x;
            hole.y = first.y;
            hole.width = last.x - first.x;
            hole.height = last.y - first.y;
        }
    }
    Item {
        id: hole
        clip: true
        // Of this frame only the inner corners are seen.
        Rectangle {
            anchors { fill: parent; margins: -overlay.roundness }
            radius: 2 * overlay.roundness
            color: "transparent"
            border { width: overlay.roundness; color: overlay.color }
        }
    }
    Dark { width: parent.width; height: hole.y }
    Dark { y: hole.y + hole.height; width: parent.width; height: parent.height - y }
    Dark { y: hole.y; width: hole.x; height: hole.height }
    Dark { x: hole.x + hole.width; y: hole.y; width: parent.width - x; height: hole.height }
}
