import QtQuick
import Olvex.Platform
import Olvex.UI

// A card on the pitch lights up, with its edge.
Item {
    id: light

    property Place place
    property color color
    // In seconds.
    property real life: 0.4
    // Opacity of the colour over the card's face.
    property real tint: 0.35

    width: 180
    height: 210
    transform: Projection {
        place: Place { within: light.place; angles: Qt.vector3d(35, 0, 0) }
        pixelsPerUnit: 100 * light.place.size
    }

    component Edge: Rectangle {
        property real reach

        anchors { fill: parent; margins: -reach }
        radius: 18 + reach
        color: "transparent"
        border { width: reach + 4; color: light.color }
    }
    Rectangle { anchors.fill: parent; radius: 18; color: light.color; opacity: light.tint }
    Edge { reach: 24; opacity: 0.16 }
    Edge { reach: 14; opacity: 0.3 }
    Edge { reach: 6 }

    Animator {
        AnimatorState {
            Track {
                target: light
                property: "opacity"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.06; value: 1.0 }
                TrackKey { at: 0.5 * light.life; value: 0.85 }
                TrackKey { at: light.life; value: 0.0; easing.type: Easing.InQuad }
            }
        }
    }
}
