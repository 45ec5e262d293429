import QtQuick
import Olvex.Screens
import Olvex.UI

// The effect where two cards or players clash in the middle of the screen: a burst of light, and sparks.
World {
    id: clash

    // From 0, nothing has happened, to 1, when it is over.
    property real progress: 0

    anchors.fill: parent
    visible: progress > 0 && progress < 1

    Halo {
        x: (parent.width - width) / 2
        y: (parent.height - height) / 2
        width: 1.5 * parent.width
        color: Style.goldLight
        opacity: Math.max(0, 1 - 1.8 * clash.progress)
        scale: 0.4 + clash.progress
    }
    Sparks {
        spot: Place {}
        colors: [Style.goldLight, Style.text, Style.gold]
        count: 48
        size: 0.7
        speed: 22
        drag: 3.2
        life: 0.75
    }
}
