import QtQuick
import QtQuick.Shapes

// The game's name in golden letters, with a glint that runs over them now and then.
Shape {
    id: title

    property real size: 100
    property real glint: 0
    readonly property real edge: size * 0.04

    component Letters: PathText {
        x: title.edge
        y: title.edge
        text: metrics.text
        font: metrics.font
    }

    // The window itself draws hard edges; letters this large show them.
    layer { enabled: true; samples: 4 }

    implicitWidth: metrics.tightBoundingRect.width + 2 * edge
    implicitHeight: size * 1.6

    TextMetrics {
        id: metrics
        text: "اُلوِکس"
        font { family: "Noto Sans Arabic UI"; bold: true; pixelSize: title.size }
    }

    ShapePath {
        strokeColor: "#5a3605"
        strokeWidth: 2 * title.edge
        joinStyle: ShapePath.RoundJoin
        fillColor: "transparent"
        Letters {}
    }
    ShapePath {
        strokeWidth: -1
        fillRule: ShapePath.WindingFill
        fillGradient: LinearGradient {
            y1: title.size * 0.2
            y2: title.size * 1.3
            GradientStop { position: 0; color: "#fffbe6" }
            GradientStop { position: 0.48; color: "#ffd75a" }
            GradientStop { position: 0.54; color: "#f0a92a" }
            GradientStop { position: 1; color: "#ffe38a" }
        }
        Letters {}
    }
    ShapePath {
        strokeWidth: -1
        fillRule: ShapePath.WindingFill
        fillGradient: LinearGradient {
            x1: title.width * (1.4 - 1.8 * title.glint)
            x2: x1 + title.size * 0.7
            y2: title.size * 0.25
            GradientStop { position: 0; color: "#00ffffff" }
            GradientStop { position: 0.5; color: "#ccffffff" }
            GradientStop { position: 1; color: "#00ffffff" }
        }
        Letters {}
    }

    SequentialAnimation on glint {
        loops: Animation.Infinite
        PauseAnimation { duration: 1600 }
        NumberAnimation { from: 0; to: 1; duration: 1300; easing.type: Easing.InOutSine }
        PauseAnimation { duration: 2600 }
    }
}
