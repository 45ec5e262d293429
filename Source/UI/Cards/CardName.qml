import QtQuick
import Olvex.Core
import Olvex.UI

// A footballer's name on its ribbon. Long names are written smaller.
CardPanel {
    id: ribbon

    property alias text: name.text

    color: Style.night
    radius: height * 0.24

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
