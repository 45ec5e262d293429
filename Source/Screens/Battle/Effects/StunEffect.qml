import QtQuick
import Olvex.Screens
import Olvex.UI

// A red card hits a card, which leaves at once.
AbilityEffect {
    id: effect

    flight: AbilityFlight {
        file: "Cards/fn-Stun"
        color: Style.danger
        delay: 0.04
        duration: 0.2
        targetVfxTemplate: Impact {
            color: Style.danger
            stamp { file: "Cards/fn-Stun"; size: 140; from: 2; turn: -50; life: 0.5; rise: 0 }
            sparks { count: 20; speed: 9; drag: 4; gravity: 6; size: 0.4; colors: [Style.gold, Style.danger] }
            EffectPicture { file: "Effects/Burst"; width: 240; color: Style.gold }
        }
    }
    AutoDelete { seconds: 0.76 }
}
