import QtQuick
import Olvex.UI

// A dark strip between two golden lines, for what is announced. Its ends fade, so it doesn't look like a button.
Rectangle {
    id: ribbon

    property color tint: Qt.alpha(Style.well, 0.8)
    // The share of the width in which each end fades.
    property real fade: 0.2
    property real lineFade: fade
    property real lineWidth: Style.hairline

    component Fading: Gradient {
        id: fading
        property color color
        property real share
        orientation: Gradient.Horizontal
        GradientStop { position: 0; color: Qt.alpha(fading.color, 0) }
        GradientStop { position: fading.share; color: fading.color }
        GradientStop { position: 1 - fading.share; color: fading.color }
        GradientStop { position: 1; color: Qt.alpha(fading.color, 0) }
    }

    implicitHeight: Style.touchHeight
    gradient: Fading { color: ribbon.tint; share: ribbon.fade }

    Repeater {
        model: 2
        Rectangle {
            y: index * (ribbon.height - height)
            width: ribbon.width
            height: ribbon.lineWidth
            gradient: Fading { color: Style.gold; share: ribbon.lineFade }
        }
    }
}
