import QtQuick
import Olvex.Screens
import Olvex.UI

// A card strikes the other player's energy, and some of it falls out.
AbilityEffect {
    id: effect

    AbilityFlight {
        target: BattleTargetedAbilityFeedback.Energy
        file: "Effects/Burst"
        color: Style.danger
        size: 80
        targetVfxTemplate: Impact {
            hitsCard: false
            color: Style.danger
            stamp { file: "Cards/fn-RemoveEnergy"; size: 130; from: 1.8; life: 0.42; rise: -70 }
            sparks { colors: [Style.gold, Style.quietText]; count: 18; speed: 5; gravity: 22; size: 0.36 }
        }
    }
    AutoDelete { seconds: 0.8 }
}
