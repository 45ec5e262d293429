import QtQuick
import Olvex.UI

// Red against blue: the screen on which two players meet, with a flash of lightning between them.
Item {
    id: derby

    // 0 while the halves touch, 1 when both have left the screen.
    property real apart: 0
    readonly property alias lightning: seam
    // The height of the strip under the phone's camera, above the game.
    readonly property real covered: Style.screen.height - height
    // How far the halves reach beyond the screen: the impact shakes them.
    readonly property real reserve: 40

    anchors.fill: parent

    component Half: Rectangle {
        id: half

        property color light
        property color dark
        property bool isUpper: false

        x: (derby.width - width) / 2
        width: Style.screen.width
        gradient: Gradient {
            GradientStop { position: half.isUpper ? 1 : 0; color: half.light }
            GradientStop { position: half.isUpper ? 0 : 1; color: half.dark }
        }
        TilePattern {
            anchors.fill: parent
            source: "qrc:/Assets/Pictures/Battle/Stripes.svg"
            UIGraphicUVScroll { speed: Qt.point(half.isUpper ? -0.2 : 0.2, 0) }
        }
    }
    Half {
        isUpper: true
        y: -derby.covered - derby.reserve - derby.apart * height
        height: derby.height / 2 + derby.covered + derby.reserve
        light: "#a8283c"
        dark: "#2a0713"
    }
    Half {
        y: derby.height / 2 + derby.apart * height
        height: derby.height / 2 + derby.reserve
        light: "#2860b8"
        dark: "#071630"
    }
    Drawing {
        id: seam
        file: "Battle/Seam"
        visible: derby.apart === 0
        x: (derby.width - width) / 2
        y: (derby.height - height) / 2
        width: Style.screen.width
    }
}
