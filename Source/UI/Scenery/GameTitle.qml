import QtQuick
import Olvex.Platform
import Olvex.UI

// The game's name in golden letters, with a glint that runs over them now and then.
Drawing {
    id: title

    property real glint: 0

    file: "Logo"

    // Three strips inside one another make a soft edge.
    Repeater {
        model: 3
        Item {
            width: title.width * (0.16 - 0.05 * index)
            height: title.height
            x: title.width * (1.2 - 1.4 * title.glint) - width / 2
            clip: true
            visible: title.glint > 0 && title.glint < 1
            Drawing {
                file: "LogoGlint"
                x: -parent.x
                width: title.width
                opacity: 0.3
            }
        }
    }

    Animator {
        AnimatorState {
            loops: true
            duration: 5.5
            Move { target: title; property: "glint"; start: 1.6; end: 2.8; easing.type: Easing.InOutSine }
        }
    }
}
