import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Dust and sparks around a card that lands on the pitch, in the colour of its rarity.
Item {
    id: dust

    property Place spot
    property color color

    Animator {
        AnimatorState {
            Move {
                target: puffs; property: "opacity"
                from: 0.9; to: 0; end: 0.55; easing.type: Easing.InQuad
            }
        }
    }
    Sparks {
        id: puffs
        spot: dust.spot
        shape: Sparks.Puff
        colors: [dust.color, "#d8e6c8"]
        count: 26
        size: 1
        area: Qt.vector3d(1.3, 1.2, 0)
        speed: 4.5
        drag: 5
        life: 0.55
    }
    Sparks {
        spot: dust.spot
        colors: [dust.color]
        count: 14
        size: 0.26
        area: Qt.vector3d(1.6, 0.4, 0)
        heading: Qt.vector3d(0, 3, 0)
        speed: 5
        gravity: 14
        life: 0.5
    }
    PlaySoundOnActivate { sound: Sounds.deckCard }
    AutoDelete { seconds: 0.55 }
}
