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
        // The letters fill the ribbon, so the empty space that the font has above and below them lies outside
        // of it.
        anchors.centerIn: parent
        width: parent.width - 0.24 * parent.height
        height: 1.5 * parent.height
        horizontalAlignment: Text.AlignHCenter
        color: Style.text
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 12
        font { family: Style.titleFont; pixelSize: ribbon.height * 0.86 }
    }
}
