import QtQuick
import Olvex.UI

// The panel behind a reward. Golden while the player can claim it.
Item {
    id: board

    property bool golden: false

    Rectangle {
        y: Style.gap / 2
        width: parent.width
        height: parent.height
        radius: Style.radius
        color: Style.shadow
    }
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        border { width: 2 * Style.hairline; color: board.golden ? Style.gold : Style.panelEdge }
        gradient: Gradient {
            GradientStop { position: 0; color: board.golden ? "#7d5010" : Style.panelTop }
            GradientStop { position: 1; color: board.golden ? "#3d2408" : Style.panelBottom }
        }
    }
}
