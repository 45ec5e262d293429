import QtQuick
import Olvex.UI

// The body of everything that can be pressed: a rounded face that stands on an edge and sinks into it.
Item {
    id: plate

    property PlateColors colors: Style.bluePlate
    // That of the button around it.
    property int look: BaseButton.Normal
    property real radius: Style.radius
    property real depth: Math.round(height * 0.09)
    // What lies on the face goes down with it.
    default property alias content: face.data

    component Layer: Rectangle {
        width: plate.width
        height: plate.height - plate.depth
        radius: plate.radius
    }

    Layer {
        y: plate.depth * 1.6
        color: Style.shadow
    }
    Layer {
        y: plate.depth
        color: plate.colors.lip
    }
    Layer {
        y: face.y
        color: Qt.lighter(plate.colors.top, 1.25)
    }
    Item {
        id: face
        y: plate.look === BaseButton.Pressed ? plate.depth * 0.7 : 0
        width: plate.width
        height: plate.height - plate.depth

        Rectangle {
            anchors { fill: parent; margins: Style.hairline }
            radius: plate.radius - Style.hairline
            gradient: plate.look === BaseButton.Highlighted ? plate.colors.litFace : plate.colors.face
        }
        Rectangle {
            x: plate.radius * 0.5
            y: Math.min(8, 0.06 * parent.height)
            width: parent.width - plate.radius
            height: Math.min(14, 0.12 * parent.height)
            radius: height / 2
            color: Style.gloss
        }
    }
}
