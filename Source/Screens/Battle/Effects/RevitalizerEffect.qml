import QtQuick
import Olvex.Screens
import Olvex.UI

// Cards that were out of the game return to the pile.
AbilityEffect {
    id: effect

    component Return: AbilityFlight {
        target: BattleTargetedAbilityFeedback.DrawPile
        file: "Effects/Card"
        color: Style.green
        size: 84
    }

    Return { curveControl: Qt.vector3d(-2, 3, -1) }
    Return { curveControl: Qt.vector3d(2, 1, -1); delay: 0.14 }
    Return {
        curveControl: Qt.vector3d(4, -1, -1)
        delay: 0.18
        targetVfxTemplate: Impact {
            hitsCard: false
            color: Style.green
            stamp { file: "Cards/fn-Revitalizer"; size: 130; turn: -180; life: 0.34 }
            sparks { speed: 5; drag: 4; life: 0.34 }
        }
    }
    AutoDelete { seconds: 0.8 }
}
