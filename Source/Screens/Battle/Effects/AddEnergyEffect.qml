import QtQuick
import Olvex.Screens
import Olvex.UI

// A card charges its player's energy.
AbilityEffect {
    id: effect

    AbilityFlight {
        target: BattleTargetedAbilityFeedback.Energy
        file: "Cards/gn-Energy"
        color: Style.gold
        targetVfxTemplate: Impact {
            hitsCard: false
            color: Style.gold
            pull: 7
            stamp { file: "Cards/fn-AddEnergy"; size: 130; life: 0.42 }
            sparks { speed: 6; drag: 4 }
        }
    }
    AutoDelete { seconds: 0.8 }
}
