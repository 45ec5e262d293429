import QtQuick
import Olvex.Screens
import Olvex.UI

// An ability takes a card's exhaustion away.
AbilityEffect {
    id: effect

    flight: AbilityFlight {
        file: "Cards/fn-Cleanse"
        color: Style.green
        targetVfxTemplate: Impact {
            color: Style.green
            stamp { file: "Cards/fn-Cleanse"; size: 120; life: 0.42; rise: 50 }
            sparks { count: 24; area: Qt.vector3d(1.8, 1.6, 0); heading: Qt.vector3d(0, 2.2, 0); speed: 0.5; size: 0.34 }
        }
    }
    AutoDelete { seconds: 0.8 }
}
