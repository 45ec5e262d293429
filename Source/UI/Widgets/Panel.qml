import QtQuick
import Olvex.UI

// The background of windows and boxes: a rounded area with an edge and a shadow.
Item {
    id: panel

    property color edge: Style.panelEdge
    property PlateColors colors: Style.panel
    property real radius: Style.largeRadius
    default property alias content: inside.data

    Rectangle {
        y: Style.gap
        width: parent.width
        height: parent.height
        radius: panel.radius
        color: Style.shadow
    }
    // Edge and face are one rectangle: an edge behind the face would shine through it while the panel fades.
    Rectangle {
        anchors.fill: parent
        radius: panel.radius
        gradient: panel.colors.face
        border { width: 2 * Style.hairline; color: panel.edge }
    }
    Item {
        id: inside
        anchors { fill: parent; margins: 2 * Style.hairline }
    }
}
