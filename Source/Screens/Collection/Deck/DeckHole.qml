import QtQuick
import Olvex.UI

// An empty place on the deck's page. A tap leads to the cards that could fill it.
DigitalCardItem {
    property alias slot: place.slot

    implicitWidth: 300
    implicitHeight: 420
    width: implicitWidth
    height: implicitHeight

    BaseButton {
        anchors.fill: parent
        pushScale: 0.96
        sound: Sounds.swipe
        DigitalCardNullItem { id: place }
    }
}
