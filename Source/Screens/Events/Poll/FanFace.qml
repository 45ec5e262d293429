import QtQuick
import Olvex.UI

// One of the two footballers between whom the fans choose, before his colour.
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
    PictureSlot {
        readonly property real figureWidth: Math.min(1.3 * parent.width, 0.85 * parent.height)

        // Where there is little room, the head counts.
        y: Math.max(Style.gap, parent.height - height)
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(parent.width, figureWidth)
        height: 1.4 * figureWidth
        radius: parent.radius
        address: "digital-figures/" + face.name + ".png"
        fallback: "Cards/Figure"
    }
}
