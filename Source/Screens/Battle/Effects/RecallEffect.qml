import QtQuick
import Olvex.Screens
import Olvex.UI

// A card is called back into the pile.
AbilityEffect {
    id: effect

    flight: AbilityFlight {
        file: "Cards/fn-Recall"
        color: Style.goldPlate.bottom
        delay: 0.04
        duration: 0.2
        targetVfxTemplate: Impact {
            color: Style.goldPlate.bottom
            stamp { file: "Cards/fn-Recall"; size: 130; life: 0.5; rise: 120 }
            sparks { count: 22; area: Qt.vector3d(1.7, 0.6, 0); heading: Qt.vector3d(0, 6, 0); speed: 0.3; size: 0.32; flow: 0.2; life: 0.3 }
        }
    }
    AutoDelete { seconds: 0.76 }
}
