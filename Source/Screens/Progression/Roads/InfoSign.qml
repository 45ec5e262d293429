import QtQuick
import Olvex.Core
import Olvex.UI

// A sign on items that open an explanation.
Rectangle {
    width: 72
    height: width
    radius: width / 2
    color: Style.panelTop
    border { width: Style.hairline; color: Style.panelEdge }

    RtlText {
        anchors.centerIn: parent
        text: "؟"
        color: Style.text
        font { family: Style.titleFont; pixelSize: Style.textSize }
    }
}
