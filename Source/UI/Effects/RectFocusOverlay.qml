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

    component Dark: Rectangle { color: overlay.color }

    SceneClock {
        onTicked: {
            const target = overlay.focusRectTransform;
            if (!target) return;
            const area = overlay.mapFromItem(target, 0, 0, target.width, target.height);
            hole.x = area.x;
            hole.y = area.y;
            hole.width = area.width;
            hole.height = area.height;
        }
    }
    Item {
        id: hole
        clip: true
        // Only the inner corners of this frame are visible: they make the hole round.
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
