import QtQuick
import Olvex.Screens
import Olvex.UI

// A red and a blue half close over the screen and open again, while a ball rolls across.
BattleTransition {
    id: transition

    anchors.fill: parent

    // Blocks all touches until the transition is over.
    WholeScreen { BaseButton { anchors.fill: parent } }
    DerbyField { apart: Math.max(0, 1 - 1.25 * (1 - Math.abs(2 * transition.time - 1))) }
    Drawing {
        x: transition.time * (parent.width + width) - width
        y: (parent.height - height) / 2
        width: 260
        rotation: 720 * transition.time
        file: "Ball"
    }
}
