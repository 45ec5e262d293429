import QtQuick
import Olvex.Core
import Olvex.UI

// The score at which something stands, on the bar beside the road.
Rectangle {
    id: stone

    property int score
    property bool reached: false

    width: 156
    height: 68
    radius: height / 2
    color: reached ? Style.bluePlate.bottom : Style.panelBottom
    border { width: Style.hairline; color: reached ? Style.ice : Qt.alpha(Style.panelEdge, 0.6) }

    RtlText {
        anchors.centerIn: parent
        text: stone.score
        color: stone.reached ? Style.text : Style.quietText
        font { family: Style.titleFont; pixelSize: Style.textSize }
    }
}
