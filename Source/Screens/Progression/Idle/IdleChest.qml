import QtQuick
import Olvex.UI

// The club's chest. Coins that drop in fall between its lid and its front.
Item {
    id: chest

    // From 0, empty, to 3, full to the brim.
    property int stage: 0
    default property alias inside: inside.data

    component Part: Drawing { anchors.fill: parent }

    width: 200
    height: width * 400 / 440

    Part { file: "Chest/Lid" }
    Part { visible: chest.stage > 0; file: "Chest/Heap" + Math.max(1, chest.stage) }
    Item { id: inside; anchors.fill: parent }
    Part { file: "Chest/Front" }
    Part { visible: chest.stage === 3; file: "Chest/Spill" }
}
