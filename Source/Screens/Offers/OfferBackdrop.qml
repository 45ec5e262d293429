import QtQuick
import Olvex.UI

// The poster of an offer, in a frame with the colors of its kind. It is darkened at the top and at the
// bottom, so that texts can be read there.
Item {
    id: backdrop

    property var offer
    property PlateColors colors: Style.bluePlate
    // How much of its height the name takes.
    property real head: 0.1
    default property alias figure: stage.data

    Rectangle {
        y: Style.gap
        width: parent.width
        height: parent.height
        radius: Style.largeRadius
        color: Style.shadow
    }
    Rectangle {
        anchors.fill: parent
        radius: Style.largeRadius
        gradient: backdrop.colors.face
    }
    // The same picture serves the low tile in the shop and the high page.
    PictureSlot {
        anchors { fill: parent; margins: 9 }
        whole: false
        radius: Style.largeRadius - 9
        address: backdrop.offer.background
    }
    Item { id: stage; anchors { fill: parent; margins: 9 } }
    Rectangle {
        anchors { fill: parent; margins: 9 }
        radius: Style.largeRadius - 9
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.alpha(Style.night, 0.5) }
            GradientStop { position: backdrop.head; color: Qt.alpha(Style.night, 0.4) }
            GradientStop { position: backdrop.head + 0.15; color: Qt.alpha(Style.night, 0) }
            GradientStop { position: 0.45; color: Qt.alpha(Style.night, 0) }
            GradientStop { position: 0.7; color: Qt.alpha(Style.night, 0.96) }
            GradientStop { position: 1; color: Qt.alpha(Style.night, 0.96) }
        }
    }
}
