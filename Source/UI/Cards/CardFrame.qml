import QtQuick
import Olvex.UI

// A thick metal frame under a light from above, with what it frames.
Item {
    id: frame

    property PlateColors metal: Style.cardFrames[0]
    property PlateColors field: Style.cardFields[0]
    property real radius: width * 0.1
    property real rim: width * 0.034
    readonly property Item inside: well
    default property alias content: picture.data

    Rectangle {
        anchors.fill: parent
        radius: frame.radius
        color: Style.night
    }
    // The card is as thick as this stands out below its face.
    Rectangle {
        anchors { fill: parent; margins: frame.rim * 0.3 }
        radius: frame.radius - frame.rim * 0.3
        color: frame.metal.lip
    }
    Rectangle {
        id: face
        anchors { fill: parent; margins: frame.rim * 0.3; bottomMargin: frame.rim * 1.1 }
        radius: frame.radius - frame.rim * 0.3
        gradient: Gradient {
            GradientStop { position: 0; color: frame.metal.top }
            GradientStop { position: 0.22; color: frame.metal.bottom }
            GradientStop { position: 0.5; color: Qt.lighter(frame.metal.bottom, 1.35) }
            GradientStop { position: 0.56; color: frame.metal.bottom }
            GradientStop { position: 1; color: frame.metal.lip }
        }
    }
    // The frame throws its shadow into the field.
    Rectangle {
        anchors { fill: well; margins: -frame.rim * 0.3 }
        radius: well.radius + frame.rim * 0.3
        color: Style.night
    }
    Rectangle {
        id: well
        anchors { fill: face; margins: frame.rim * 1.3 }
        radius: frame.radius - frame.rim * 1.6
        gradient: Gradient {
            GradientStop { position: 0; color: frame.field.top }
            GradientStop { position: 1; color: frame.field.bottom }
        }
    }
    Item {
        id: picture
        anchors { fill: well; margins: frame.radius * 0.12 }
        clip: true
    }
}
