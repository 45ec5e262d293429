import QtQuick
import Olvex.Platform
import Olvex.UI

// One of the two footballers between whom the fans choose, in front of his colour.
Rectangle {
    id: face

    property string name
    property PlateColors colors

    clip: true
    radius: Style.radius
    gradient: Gradient {
        GradientStop { position: 0; color: face.colors.top }
        GradientStop { position: 1; color: face.colors.lip }
    }
    Picture {
        // Shows the whole figure if there is room. In a low item, only the upper part with the head.
        readonly property real figureWidth: Math.min(1.5 * parent.width, Math.max(0.7 * parent.height, Math.min(parent.width, 0.85 * parent.height)))

        y: Math.max(Style.gap, parent.height - height)
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(parent.width, figureWidth)
        height: 1.4 * figureWidth
        radius: parent.radius
        source: "qrc:/Assets/Pictures/Poll/" + face.name + ".png"
        asynchronous: true
    }
}
