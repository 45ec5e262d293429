import QtQuick
import Olvex.UI

// A dark strip between two golden lines, for what is announced. Its ends fade, so nobody takes it for a button.
Rectangle {
    id: ribbon

    component Fading: Gradient {
        id: fading
        property color color
        orientation: Gradient.Horizontal
        GradientStop { position: 0; color: Qt.alpha(fading.color, 0) }
        GradientStop { position: 0.2; color: fading.color }
        GradientStop { position: 0.8; color: fading.color }
        GradientStop { position: 1; color: Qt.alpha(fading.color, 0) }
    }

    implicitHeight: Style.touchHeight
    gradient: Fading { color: Qt.alpha(Style.well, 0.8) }

    Repeater {
        model: 2
        Rectangle {
            y: index * (ribbon.height - height)
            width: ribbon.width
            height: Style.hairline
            gradient: Fading { color: Style.gold }
        }
    }
}
