import QtQuick
import Olvex.UI

// The background of the board's displays, which keeps them readable over grass and crowd.
Rectangle {
    height: 92
    radius: height / 2
    color: Qt.alpha(Style.well, 0.85)
    border { width: Style.hairline; color: Style.panelEdge }
}
