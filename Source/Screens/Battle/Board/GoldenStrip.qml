import QtQuick
import Olvex.UI

// Across the whole screen, between two golden lines: what everybody has to read now. It fades at both sides.
Rectangle {
    id: strip

    property color tint: "#e60b2547"

    gradient: Gradient {
        orientation: Gradient.Horizontal
        GradientStop { position: 0; color: Qt.alpha(strip.tint, 0) }
        GradientStop { position: 0.12; color: strip.tint }
        GradientStop { position: 0.88; color: strip.tint }
        GradientStop { position: 1; color: Qt.alpha(strip.tint, 0) }
    }
    Repeater {
        model: 2
        Rectangle {
            y: index * (strip.height - height)
            width: strip.width
            height: 2 * Style.hairline
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: Qt.alpha(Style.gold, 0) }
                GradientStop { position: 0.5; color: Style.gold }
                GradientStop { position: 1; color: Qt.alpha(Style.gold, 0) }
            }
        }
    }
}
