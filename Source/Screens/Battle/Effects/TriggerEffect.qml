import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A card's ability is triggered: the card lights up, and a medal shows the kind of trigger.
AbilityEffect {
    id: effect

    CardLight { place: effect.spot; color: Style.gold; tint: 0.15 }
    Billboard {
        place: effect.spot
        Stamp {
            y: -70
            file: effect.picture
            size: 96
            life: 0.5
            rise: 16

            Rectangle {
                z: -1
                x: -width / 2
                y: -height / 2
                width: 136
                height: width
                radius: width / 2
                color: Style.night
                border { width: 7; color: Style.gold }
            }
        }
    }
    AutoDelete { seconds: 0.5 }
}
