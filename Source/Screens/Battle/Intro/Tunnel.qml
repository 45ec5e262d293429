import QtQuick
import Olvex.UI

// The players' tunnel: walls in the colours of both teams, and the stadium at its end.
Item {
    id: tunnel

    // Size of the tunnel's exit, where the stadium is seen, as a share of the screen.
    property real opening: 0.14
    readonly property rect exit: Qt.rect((1 - opening) / 2 * width, 0.94 * (1 - opening) / 2 * height,
        opening * width, opening * height)

    anchors.fill: parent

    // A wall shows a picture of several panels, which move along it from its near edge to its far one.
    component Wall: UIRawImageTexcoord {
        id: wall

        property point offset
        readonly property real near: offset.x % 0.125
        readonly property real far: near + 0.875
        // The space before and after the far edge, as multiples of that edge's length.
        property real before
        property real after

        source: "qrc:/Assets/Pictures/Battle/TunnelWall.svg"
        asynchronous: true
        visible: width > 1 && height > 1

        UVScroll { value: Qt.point(0.9, 0) }
    }
    component Side: Wall {
        height: tunnel.height
        before: tunnel.exit.y / tunnel.exit.height
        after: (height - tunnel.exit.bottom) / tunnel.exit.height
    }
    component Plane: Wall {
        width: tunnel.width
        before: tunnel.exit.x / tunnel.exit.width
        after: before
    }

    Rectangle { anchors.fill: parent; color: Style.night }
    Drawing {
        file: "Stadium"
        width: tunnel.width
        y: tunnel.exit.y + (tunnel.exit.height - height) / 2
        scale: 1.03 * tunnel.exit.height / Math.max(1, height)
    }
    Side {
        width: tunnel.exit.x
        color: "#ff6a6a"
        uvCoord0: Qt.point(near, 0)
        uvCoord1: Qt.point(near, 1)
        uvCoord2: Qt.point(far, 1 + before)
        uvCoord3: Qt.point(far, -after)
    }
    Side {
        x: tunnel.exit.right
        width: tunnel.width - x
        color: "#5a9cff"
        uvCoord0: Qt.point(far, -after)
        uvCoord1: Qt.point(far, 1 + before)
        uvCoord2: Qt.point(near, 1)
        uvCoord3: Qt.point(near, 0)
    }
    Plane {
        height: tunnel.exit.y
        color: Style.panelEdge
        uvCoord0: Qt.point(far, -before)
        uvCoord1: Qt.point(near, 0)
        uvCoord2: Qt.point(near, 1)
        uvCoord3: Qt.point(far, 1 + after)
    }
    Plane {
        y: tunnel.exit.bottom
        height: tunnel.height - y
        color: Style.grass
        uvCoord0: Qt.point(near, 0)
        uvCoord1: Qt.point(far, -before)
        uvCoord2: Qt.point(far, 1 + after)
        uvCoord3: Qt.point(near, 1)
    }
    // The floodlights dazzle at first, and fade as the exit comes closer.
    Halo {
        x: (parent.width - width) / 2
        y: tunnel.exit.y + (tunnel.exit.height - height) / 2
        width: tunnel.width
        color: Style.ice
        scale: Math.min(1.6, 4 * tunnel.opening)
        opacity: 0.8 * (1 - tunnel.opening)
    }
}
