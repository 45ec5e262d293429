import QtQuick
import QtQuick.Shapes

// A stadium at night: sky, stands with flashing cameras, floodlights and the pitch in perspective.
Item {
    id: stadium

    readonly property real unit: width / 1080
    readonly property real horizon: height * 0.6

    // A point of the pitch on the screen: `across` from -1 to 1, `away` from 0 (our goal line) to 1 (theirs).
    function project(across, away) {
        const farthest = 1 / 3.6;
        const scale = 1 / (1 + away * 2.6);
        return Qt.point(width / 2 + across * width * 0.86 * scale,
                        horizon + (height * 1.04 - horizon) * (scale - farthest) / (1 - farthest));
    }

    function projectAll(points) {
        return points.map(point => project(point[0], point[1]));
    }

    function arc(centre, radius, from, to) {
        const points = [];
        for (let step = 0; step <= 48; ++step) {
            const angle = (from + (to - from) * step / 48) * Math.PI / 180;
            points.push([Math.cos(angle) * radius, centre + Math.sin(angle) * radius * 0.42]);
        }
        return points;
    }

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0.0; color: "#050b1f" }
            GradientStop { position: 0.34; color: "#0b2547" }
            GradientStop { position: 0.55; color: "#14506b" }
        }
    }

    // The stands, and the people who take pictures in them.
    Shape {
        anchors.fill: parent
        ShapePath {
            strokeWidth: -1
            fillGradient: LinearGradient {
                y1: stadium.height * 0.36
                y2: stadium.horizon
                GradientStop { position: 0; color: "#071428" }
                GradientStop { position: 1; color: "#0d2b45" }
            }
            startX: 0
            startY: stadium.height * 0.37
            PathQuad { x: stadium.width; y: stadium.height * 0.37; controlX: stadium.width / 2; controlY: stadium.height * 0.47 }
            PathLine { x: stadium.width; y: stadium.horizon }
            PathLine { x: 0; y: stadium.horizon }
        }
    }
    Repeater {
        model: 90
        Rectangle {
            readonly property real across: Math.random()
            readonly property real rise: 1 - Math.pow(2 * across - 1, 2)
            x: across * stadium.width
            y: stadium.height * (0.385 + 0.05 * rise + Math.random() * (0.13 - 0.045 * rise))
            width: (2 + Math.random() * 3) * stadium.unit
            height: width
            radius: width / 2
            color: index % 5 ? "#8fc7e8" : "#ffe9b0"
            opacity: 0.25
            SequentialAnimation on opacity {
                loops: Animation.Infinite
                PauseAnimation { duration: Math.random() * 6000 }
                NumberAnimation { to: 1; duration: 90 }
                NumberAnimation { to: 0.25; duration: 500 }
                PauseAnimation { duration: 1500 + Math.random() * 5000 }
            }
        }
    }

    // The pitch.
    Repeater {
        model: 10
        Shape {
            anchors.fill: parent
            ShapePath {
                strokeWidth: -1
                fillColor: index % 2 ? "#0f7a4a" : "#128a52"
                PathPolyline {
                    path: stadium.projectAll([[-2.2, index / 10], [2.2, index / 10], [2.2, (index + 1) / 10], [-2.2, (index + 1) / 10]])
                }
            }
        }
    }
    Shape {
        anchors.fill: parent
        opacity: 0.75
        ShapePath {
            strokeColor: "#e8fff3"
            strokeWidth: 5 * stadium.unit
            fillColor: "transparent"
            PathPolyline { path: stadium.projectAll([[-0.92, 0.02], [0.92, 0.02], [0.92, 0.97], [-0.92, 0.97], [-0.92, 0.02]]) }
            PathMove { x: stadium.project(-0.92, 0.4).x; y: stadium.project(-0.92, 0.4).y }
            PathPolyline { path: stadium.projectAll([[-0.92, 0.4], [0.92, 0.4]]) }
            PathPolyline { path: stadium.projectAll(stadium.arc(0.4, 0.3, 0, 360)) }
            PathPolyline { path: stadium.projectAll([[-0.5, 0.97], [-0.5, 0.8], [0.5, 0.8], [0.5, 0.97]]) }
            PathPolyline { path: stadium.projectAll([[-0.55, 0.02], [-0.55, 0.13], [0.55, 0.13], [0.55, 0.02]]) }
        }
    }
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0.5; color: "transparent" }
            GradientStop { position: 0.6; color: "#88081a2c" }
            GradientStop { position: 0.75; color: "transparent" }
            GradientStop { position: 1; color: "#cc04101c" }
        }
    }

    // Floodlights that search the pitch.
    Repeater {
        model: [{ x: 0.06, away: -24, swing: 15, time: 9000 }, { x: 0.94, away: 24, swing: -15, time: 11000 },
                { x: 0.3, away: -8, swing: 18, time: 13000 }, { x: 0.7, away: 8, swing: -18, time: 12000 }]
        Item {
            x: modelData.x * stadium.width
            y: stadium.height * 0.1
            transformOrigin: Item.Top
            SequentialAnimation on rotation {
                loops: Animation.Infinite
                NumberAnimation { from: modelData.away; to: modelData.away + modelData.swing; duration: modelData.time; easing.type: Easing.InOutSine }
                NumberAnimation { to: modelData.away; duration: modelData.time; easing.type: Easing.InOutSine }
            }
            // Three cones inside one another make a soft edge.
            Repeater {
                model: 3
                Shape {
                    ShapePath {
                        id: cone
                        readonly property real spread: (1 - index * 0.3) * stadium.unit
                        strokeWidth: -1
                        fillGradient: LinearGradient {
                            y2: stadium.height * 0.75
                            GradientStop { position: 0; color: "#38e6f7ff" }
                            GradientStop { position: 0.4; color: "#12bfeaff" }
                            GradientStop { position: 1; color: "#00bfeaff" }
                        }
                        PathPolyline {
                            path: [Qt.point(-18 * cone.spread, 0), Qt.point(18 * cone.spread, 0),
                                   Qt.point(230 * cone.spread, stadium.height * 0.75), Qt.point(-230 * cone.spread, stadium.height * 0.75)]
                        }
                    }
                }
            }
        }
    }
    Repeater {
        model: [0.06, 0.3, 0.7, 0.94]
        Grid {
            x: modelData * stadium.width - width / 2
            y: stadium.height * 0.1 - height / 2
            columns: 4
            spacing: 5 * stadium.unit
            Repeater {
                model: 12
                Rectangle { width: 13 * stadium.unit; height: width; radius: width / 2; color: "#f4fcff" }
            }
        }
    }

    // Golden paper that rises with the warm air.
    Repeater {
        model: 36
        Rectangle {
            id: flake
            readonly property real path: Math.random()
            x: path * stadium.width
            width: (6 + Math.random() * 9) * stadium.unit
            height: width * 0.6
            color: ["#ffd45e", "#fff1bd", "#4fe0a0"][index % 3]
            opacity: 0.8
            property real risen
            y: stadium.height * (1.02 - 1.04 * ((risen + path * 7) % 1))
            NumberAnimation on risen { loops: Animation.Infinite; from: 0; to: 1; duration: 9000 + flake.path * 9000 }
            RotationAnimation on rotation { loops: Animation.Infinite; from: 0; to: 360; duration: 2500 + flake.path * 3000 }
        }
    }
}
