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
        // Its letters fill the ribbon. The room above and below them, which the font leaves, goes beyond.
        anchors.centerIn: parent
        width: parent.width - 0.24 * parent.height
        height: 1.5 * parent.height
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        color: Style.text
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 12
        font { family: Style.titleFont; pixelSize: ribbon.height * 0.86 }
    }
}
