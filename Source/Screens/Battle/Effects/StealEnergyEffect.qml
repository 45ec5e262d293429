import QtQuick
import Olvex.Screens
import Olvex.UI

// A card lights up, and energy flies from the other player's number to that of the card's owner.
AbilityEffect {
    id: effect

    component Loot: AbilityFlight {
        target: BattleTargetedAbilityFeedback.Energy
        fromRival: true
        file: "Cards/gn-Energy"
        color: Style.rare
        size: 78
        duration: 0.34
    }

    CardLight { place: effect.spot; color: Style.rare }
    Billboard {
        place: effect.spot
        Stamp { file: "Cards/fn-StealEnergy"; size: 120 }
    }
    Loot { curveControl: Qt.vector3d(3, 0, -1) }
    Loot { curveControl: Qt.vector3d(5, 1, -1); delay: 0.14 }
    Loot {
        curveControl: Qt.vector3d(1, -1, -1)
        delay: 0.18
        targetVfxTemplate: Impact {
            hitsCard: false
            color: Style.rare
            pull: 7
            stamp { file: "Cards/fn-AddEnergy"; size: 120; life: 0.28 }
            sparks { speed: 6; drag: 4; life: 0.28 }
        }
    }
    AutoDelete { seconds: 0.8 }
}
