import QtQuick
import Olvex.Screens
import Olvex.UI

// What appears where an ability arrives: the card there lights up, sparks fly, and a picture tells what has happened.
Item {
    id: impact

    // The middle of the card, or of a player's energy or draw pile.
    readonly property Place spot: Place {}
    property color color
    property bool hitsCard: true
    property alias sparks: sparks
    // How fast the sparks return: see `ParticleReturnToOrigin`.
    property alias pull: pull.speed
    property alias stamp: stamp
    // More drawings, behind the picture.
    default property alias drawings: billboard.data

    CardLight { visible: impact.hitsCard; place: impact.spot; color: impact.color }
    Billboard {
        id: billboard
        place: impact.spot
        Wave { border.color: impact.color }
    }
    Sparks { id: sparks; spot: impact.spot; colors: [Style.text, impact.color] }
    ParticleReturnToOrigin { id: pull; speed: 0 }
    Billboard {
        place: impact.spot
        Stamp { id: stamp }
    }
}
