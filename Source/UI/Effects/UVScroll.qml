import QtQuick
import Olvex.UI

// Scrolls the picture or pattern of its parent, by `value` pictures a second.
SceneClock {
    // The name of the parent's property that it changes.
    property string texName: "offset"
    property point value: Qt.point(1, 0)

    Component.onCompleted: {
        if (parent[texName] !== undefined) return;
        console.warn("material is null on object '" + parent.objectName + "', disabling UVScroll.");
        visible = false;
    }
    onTicked: {
        const offset = parent[texName];
        parent[texName] = Qt.point(offset.x + value.x * delta, offset.y + value.y * delta);
    }
}
