import QtQuick
import Olvex.Screens
import Olvex.UI

// A picture of the ability flies from its card to its target, with a tail like a comet's.
BattleTargetedAbilityFeedback {
    id: flight

    property string file
    property color color
    property real size: 100

    delay: 0.1
    duration: 0.28
    curveControl: Qt.vector3d(1.2, 1, -1)
    onArrived: carried.visible = false

    Sparks {
        spot: flight.spot
        colors: [flight.color, Style.text]
        count: 22
        size: 0.55
        speed: 0.6
        life: 0.24
        flow: 0.38
    }
    Billboard {
        id: carried
        place: flight.spot
        Halo { color: flight.color; width: 2.1 * flight.size }
        EffectPicture { file: flight.file; width: flight.size }
    }
}
