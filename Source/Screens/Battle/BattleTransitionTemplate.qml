import QtQuick
import Olvex.Screens
import Olvex.UI

// Two teams close the screen between them, and open it again. The ball rolls along.
BattleTransition {
    id: transition

    readonly property real cover: Math.min(1, 1.25 * (1 - Math.abs(2 * time - 1)))

    anchors.fill: parent

    component Half: Rectangle {
        property bool isUpper: false
        property color light
        property color dark
        width: parent.width
        height: parent.height / 2 + 2
        gradient: Gradient {
            GradientStop { position: 0; color: light }
            GradientStop { position: 1; color: dark }
        }
        Rectangle {
            y: isUpper ? parent.height - height : 0
            width: parent.width
            height: 4 * Style.hairline
            color: Style.gold
        }
    }
    WholeScreen {
        id: screen
        // Fingers wait until it is over.
        BaseButton { anchors.fill: parent }
        Half { isUpper: true; light: "#2a0713"; dark: "#a8283c"; y: (transition.cover - 1) * height }
        Half { light: "#2860b8"; dark: "#071630"; y: parent.height - transition.cover * height }
    }
    Drawing {
        x: transition.time * (parent.width + width) - width
        y: (parent.height - height) / 2
        width: 260
        rotation: 720 * transition.time
        file: "Ball"
    }
}
