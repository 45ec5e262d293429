import QtQuick
import Olvex.Core
import Olvex.UI

// The discount, as a stamp on the poster.
Rectangle {
    id: discount

    property var offer

    width: words.implicitWidth + 2 * Style.space
    height: 82
    radius: height / 2
    rotation: -6
    color: Style.redPlate.bottom
    border { width: 5; color: Style.text }

    RtlText {
        id: words
        anchors.centerIn: parent
        text: discount.offer.discount
        color: Style.text
        font { family: Style.titleFont; pixelSize: 46 }
    }
}
