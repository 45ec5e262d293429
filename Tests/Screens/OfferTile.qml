import QtQuick
import Olvex.Screens
import Olvex.UI

OfferItemView {
    id: offer

    width: parent?.width ?? 0
    height: 420

    Panel { anchors.fill: parent }
    TitleText {
        anchors.centerIn: parent
        width: parent.width
        text: offer.name
    }
}
