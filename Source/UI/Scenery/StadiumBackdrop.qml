import QtQuick
import Olvex.UI

// A stadium at night, on every screen: the stands and the pitch stand on the horizon, the floodlights hang from the
// top. What doesn't move is a picture; the rest is a handful of lights and some golden paper.
Item {
    id: stadium

    readonly property real unit: width / 1080
    property real horizon: height * 0.6

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Style.night }
            GradientStop { position: 0.35; color: Style.dusk }
            GradientStop { position: 0.6; color: Style.haze }
        }
    }
    Drawing {
        file: "Stadium"
        width: parent.width
        y: stadium.horizon - 760 * stadium.unit
    }
    Particles {
        y: stadium.horizon - 390 * stadium.unit
        width: parent.width
        height: 340 * stadium.unit
        colors: [Style.text, Style.goldLight]
        count: 24
        size: 9 * stadium.unit
        flash: 0.3
    }
    Drawing {
        file: "Floodlights"
        width: parent.width
    }
    Particles {
        anchors.fill: parent
        colors: [Style.gold, Style.goldLight, Style.green]
        count: 26
        size: 15 * stadium.unit
        rise: 70 * stadium.unit
        spin: 0.25
    }
}
