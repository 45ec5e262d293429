import QtQuick
import Olvex.UI

// What its object shows slides on, by so many pictures in a second.
SceneClock {
    // Which of the object's points it moves.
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
