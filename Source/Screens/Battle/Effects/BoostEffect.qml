import QtQuick
import Olvex.Screens
import Olvex.UI

// A card grows stronger: the ability's picture lands on it, and arrows rise.
AbilityEffect {
    id: effect

    property color color: Style.green

    flight: AbilityFlight {
        file: effect.picture
        color: effect.color
        targetVfxTemplate: Impact {
            color: effect.color
            stamp { file: effect.picture; size: 130; from: 1.7; life: 0.42; rise: 60 }
            sparks { count: 18; area: Qt.vector3d(1.7, 1.2, 0); heading: Qt.vector3d(0, 4, 0); speed: 0.6; size: 0.3 }
            RisingArrows { color: effect.color }
        }
    }
    AutoDelete { seconds: 0.8 }
}
