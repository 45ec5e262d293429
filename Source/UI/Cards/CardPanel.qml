import QtQuick
import Olvex.UI

// A dark ground on a card, with an edge in the colour of the card's rarity.
Item {
    id: panel

    property int rarity: 0
    property real radius: Style.radius
    property alias color: ground.color
    default property alias content: ground.data

    Rectangle {
        anchors.fill: parent
        radius: panel.radius
        color: Style.cardEdges[panel.rarity]
    }
    Rectangle {
        id: ground
        anchors { fill: parent; margins: Math.max(2, panel.width * 0.006) }
        radius: panel.radius - anchors.margins
        color: Style.well
    }
}
