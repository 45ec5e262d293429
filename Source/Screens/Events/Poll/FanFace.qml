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
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.gap }
        width: 0.92 * parent.width
        height: 1.4 * width
        address: "digital-figures/" + face.name + ".png"
        fallback: "Cards/Figure"
    }
}
