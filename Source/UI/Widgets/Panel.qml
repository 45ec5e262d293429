import QtQuick
import Olvex.UI

// The background of windows and boxes: a rounded area with an edge and a shadow.
Item {
    id: panel

    property color edge: Style.panelEdge
    property real radius: Style.largeRadius
    default property alias content: face.data

    Rectangle {
        y: Style.gap
        width: parent.width
        height: parent.height
        radius: panel.radius
        color: Style.shadow
    }
    Rectangle {
        anchors.fill: parent
        radius: panel.radius
        color: panel.edge
    }
    Rectangle {
        id: face
        anchors { fill: parent; margins: 2 * Style.hairline }
        radius: panel.radius - 2 * Style.hairline
        gradient: Style.panel.face
    }
}
