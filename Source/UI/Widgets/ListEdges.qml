import QtQuick
import Olvex.UI

// Lets a list fade out at its upper or lower edge, as long as more of it is hidden behind that edge:
//
//     PopupWindow { id: window; ScrollView { id: list … } ListEdges { list: list; window: window } }
Item {
    id: edges

    property ScrollView list
    property Item window
    // The colours of the window's ground, from top to bottom.
    property PlateColors colors: Style.panel

    component Edge: Rectangle {
        id: edge
        // How much of the list lies beyond this edge.
        property real hidden
        // How far down in the window the edge lies, from 0 to 1. The window's colour changes with it.
        property real share
        readonly property color ground: Qt.rgba(mix("r"), mix("g"), mix("b"), 1)

        function mix(part) { return edges.colors.top[part] + share * (edges.colors.bottom[part] - edges.colors.top[part]); }

        width: parent.width
        height: 60
        opacity: Math.max(0, Math.min(1, hidden / height))
        gradient: Gradient {
            GradientStop { position: 0; color: edge.ground }
            GradientStop { position: 1; color: Qt.alpha(edge.ground, 0) }
        }
    }

    function shareAt(y) { return window.height > 0 ? mapToItem(window, 0, y).y / window.height : 0; }

    anchors.fill: list

    Edge { hidden: -edges.list.content.y; share: edges.shareAt(0) }
    Edge {
        anchors.bottom: parent.bottom
        rotation: 180
        hidden: edges.list.content.y + edges.list.content.height - edges.height
        share: edges.shareAt(edges.height)
    }
}
