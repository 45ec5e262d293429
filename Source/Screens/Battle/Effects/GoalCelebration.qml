import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The ball is in the net: light bursts out of the goal, and confetti flies over the whole pitch.
Item {
    id: celebration

    property Place goal
    property bool isOwn: false
    readonly property list<color> paper: isOwn
        ? [Style.gold, Style.danger, Style.green, Style.defenseField.top, Style.text]
        : [Style.danger, Style.text]

    Billboard {
        place: celebration.goal
        Halo {
            id: light
            color: Style.goldLight
            width: 900
        }
    }
    Sparks {
        spot: celebration.goal
        colors: [Style.gold, Style.text]
        count: 40
        size: 0.6
        speed: 14
        drag: 3
        life: 0.9
    }
    // Confetti that is shot up beside the goal.
    Sparks {
        spot: celebration.goal
        shape: Sparks.Sheet
        colors: celebration.paper
        count: 60
        size: 0.42
        area: Qt.vector3d(7, 0.5, 2)
        heading: Qt.vector3d(0, 9, -3)
        speed: 7
        drag: 1.6
        gravity: 5
        life: 2.4
    }
    // Confetti that falls until the celebration ends.
    Sparks {
        spot: Place { position: Qt.vector3d(0, 12, -4) }
        shape: Sparks.Sheet
        colors: celebration.paper
        count: 90
        size: 0.4
        area: Qt.vector3d(12, 2, 8)
        heading: Qt.vector3d(0, -6, 0)
        speed: 1
        life: 4
        flow: 3
        loops: true
    }
    Animator {
        AnimatorState {
            Track {
                target: light
                property: "scale"
                TrackKey { at: 0; value: 0.2 }
                TrackKey { at: 0.25; value: 1.0; easing.type: Easing.OutCubic }
                TrackKey { at: 1.2; value: 1.3 }
            }
            Track {
                target: light
                property: "opacity"
                TrackKey { at: 0; value: 1.0 }
                TrackKey { at: 0.25; value: 0.9 }
                TrackKey { at: 1.2; value: 0.0 }
            }
        }
    }
}
