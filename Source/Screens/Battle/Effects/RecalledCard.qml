import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A card that was called back flies into its pile.
TargetedAbilityVFX {
    id: effect

    startVFX: leaving
    ballVFX: flight
    endVFX: arriving

    Billboard {
        place: effect.start
        Wave { border.color: Style.gold }
        Animator { id: leaving; AnimatorState { name: "start" } }
    }
    Item {
        id: flight
        Sparks {
            spot: effect.ball
            colors: [Style.gold, Style.text]
            count: 40
            size: 0.5
            speed: 0.6
            life: 0.3
            flow: 1
        }
        Billboard {
            place: effect.ball
            Halo { color: Style.gold; width: 190 }
            EffectPicture { file: "Effects/Card"; width: 90; Rotator { value: 360 } }
        }
    }
    Billboard {
        place: effect.end
        Wave { border.color: Style.gold }
        Animator { id: arriving; AnimatorState { name: "end"; duration: 0.35 } }
    }
}
