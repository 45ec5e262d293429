import QtQuick
import Olvex.UI

// The poster itself, in the frame of its kind.
Item {
    id: backdrop

    property var offer
    property PlateColors colors: Style.bluePlate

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
        gradient: Gradient {
            GradientStop { position: 0; color: backdrop.colors.top }
            GradientStop { position: 1; color: backdrop.colors.bottom }
        }
    }
    PictureSlot {
        anchors { fill: parent; margins: 9 }
        radius: Style.largeRadius - 9
        address: backdrop.offer.background
    }
    // Letters stand out from it.
    Rectangle {
        anchors { fill: parent; margins: 9 }
        radius: Style.largeRadius - 9
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.alpha(Style.night, 0.5) }
            GradientStop { position: 0.3; color: Qt.alpha(Style.night, 0) }
            GradientStop { position: 0.6; color: Qt.alpha(Style.night, 0.1) }
            GradientStop { position: 1; color: Qt.alpha(Style.night, 0.9) }
        }
    }
}
