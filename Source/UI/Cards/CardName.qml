import QtQuick
import Olvex.Core
import Olvex.UI

// A footballer's name on its ribbon. Long names are written smaller.
Rectangle {
    id: ribbon

    property alias text: name.text
    property PlateColors metal

    radius: height * 0.24
    color: Style.night
    border { width: Math.max(2, height * 0.05); color: metal.bottom }

    RtlText {
        id: name
        anchors { fill: parent; leftMargin: parent.height * 0.18; rightMargin: anchors.leftMargin }
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        color: Style.text
        fontSizeMode: Text.Fit
        minimumPixelSize: 12
        font { family: Style.titleFont; pixelSize: ribbon.height * 0.7 }
    }
}
