import QtQuick
import Olvex.Screens
import Olvex.UI

// An ability exhausts cards: ice flies to them, and cold mist spreads.
AbilityEffect {
    id: effect

    flight: AbilityFlight {
        file: "Effects/Ice"
        color: Style.ice
        targetVfxTemplate: Impact {
            color: Style.ice
            stamp { file: "Cards/fn-Exhaust"; size: 120; life: 0.42; rise: -40 }
            sparks {
                shape: Sparks.Puff
                colors: [Style.ice, Style.text]
                count: 14
                size: 1.1
                area: Qt.vector3d(1.6, 1.4, 0)
                heading: Qt.vector3d(0, -0.6, 0)
                speed: 0.8
                life: 0.42
            }
        }
    }
    AutoDelete { seconds: 0.8 }
}
