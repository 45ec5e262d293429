import QtQuick
import Olvex.UI

// A box to look into, with one of the home screen's stadiums in it. Its opening stands on the stage.
Item {
    id: box

    property Place stage
    property string picture
    property color wall
    property color sky
    readonly property vector3d room: Qt.vector3d(14, 8.6, 4)

    component Wall: Rectangle {
        property alias place: sight.place
        property color inside
        antialiasing: true
        // Seen from outside, it hides what lies in the box.
        z: sight.showsBack ? 1 : 0
        color: sight.showsBack ? Style.goldPlate.lip : inside
        transform: Projection { id: sight; pixelsPerUnit: 60 }
    }

    Place { id: opening; within: box.stage; position: Qt.vector3d(0, 1.6 + box.room.y / 2, 0) }

    Wall {
        width: 60 * box.room.x
        height: 60 * box.room.y
        place: Place { within: opening; position: Qt.vector3d(0, 0, box.room.z) }
        gradient: Gradient {
            GradientStop { position: 0; color: box.sky }
            GradientStop { position: 1; color: box.wall }
        }
        Drawing { anchors.horizontalCenter: parent.horizontalCenter; width: 0.9 * parent.width; file: "Floodlights"; opacity: 0.6 }
    }
    Wall {
        width: 60 * box.room.x
        height: 60 * box.room.z
        inside: "#1d8a45"
        place: Place { within: opening; position: Qt.vector3d(0, -box.room.y / 2, box.room.z / 2); angles: Qt.vector3d(90, 0, 0) }
    }
    Wall {
        width: 60 * box.room.x
        height: 60 * box.room.z
        inside: Qt.darker(box.sky, 1.3)
        place: Place { within: opening; position: Qt.vector3d(0, box.room.y / 2, box.room.z / 2); angles: Qt.vector3d(-90, 0, 0) }
    }
    Repeater {
        model: [-1, 1]
        Wall {
            id: side
            width: 60 * box.room.z
            height: 60 * box.room.y
            inside: Qt.darker(box.wall, modelData < 0 ? 1.5 : 1.25)
            place: aside
            Place { id: aside; within: opening; position: Qt.vector3d(modelData * box.room.x / 2, 0, box.room.z / 2); angles: Qt.vector3d(0, 90 * modelData, 0) }
        }
    }
    Item {
        width: 60 * 11.5
        height: 0.62 * width
        transform: Projection { place: Place { within: opening; position: Qt.vector3d(0, 0.5, 2.2) } pixelsPerUnit: 60 }
        Drawing { anchors.centerIn: parent; width: parent.width; file: "Arenas/" + box.picture }
    }
    Item {
        z: 2
        width: 60 * box.room.x
        height: 60 * box.room.y
        transform: Projection { place: opening; pixelsPerUnit: 60 }
        Rectangle {
            anchors { fill: parent; margins: -8 }
            radius: 14
            color: "transparent"
            border { width: 14; color: Style.gold }
        }
    }
}
