import QtQuick
import Olvex.Screens
import Olvex.UI

// Camera flashes in the whole stadium, after a goal.
Item {
    id: stadium

    Repeater {
        model: 7
        CameraFlash {
            id: camera

            anchors.fill: parent
            flash: star
            color1: "transparent"
            color2: Style.text
            curve.type: Easing.OutQuad
            timeMin: 0.12
            timeMax: 0.3
            restTime: 0.05 + 0.04 * index
            count: 60

            Item {
                id: star

                property color color

                width: 90 + 30 * (index % 3)
                height: width
                opacity: color.a

                EffectPicture { anchors.fill: parent; file: "Effects/Flash" }
            }
        }
    }
}
