import QtQuick
import Olvex.UI

// What a display of the board stands on, readable over grass and crowd.
Rectangle {
    height: 92
    radius: height / 2
    color: "#d9071630"
    border { width: Style.hairline; color: Style.panelEdge }
}
