import QtQuick
import Olvex.Screens
import Olvex.UI

// A card knocks at the pile, and another one flutters out.
AbilityEffect {
    id: effect

    AbilityFlight {
        target: BattleTargetedAbilityFeedback.DrawPile
        file: "Cards/fn-DrawCard"
        color: Style.goldLight
        targetVfxTemplate: Impact {
            hitsCard: false
            color: Style.goldLight
            stamp { file: "Effects/Card"; size: 130; turn: -70; life: 0.42; rise: 130 }
            sparks { speed: 4; drag: 4; heading: Qt.vector3d(0, 3, 0) }
        }
    }
    AutoDelete { seconds: 0.8 }
}
