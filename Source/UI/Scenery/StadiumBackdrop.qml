import QtQuick
import Olvex.UI

// A stadium at night, behind the login and a few other screens. The stands rise above the horizon, the pitch lies
// below it, and the floodlights are at the top edge. All of this is pictures: only the flashes of the crowd's cameras
// and some confetti move.
Item {
    id: stadium

    readonly property real unit: width / 1080
    // The distance from the top.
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
