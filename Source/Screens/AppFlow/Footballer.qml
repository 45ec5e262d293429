import QtQuick
import Olvex.UI

// A footballer who runs to the left, beside himself with joy. He stands on the item's place, and runs as far as he is
// told: `Footballer { way: 740 }`. His parts are drawn around their upper joints.
Item {
    id: footballer

    property real way: 0

    // Two steps.
    readonly property real stride: 500
    readonly property real phase: way / stride

    // An ankle at twelve moments of a stride, from the landing on: how far it is before the hip and above the ground,
    // and how far the toes point down.
    readonly property var before: [58, 16, -25, -67, -110, -117, -94, -49, 2, 54, 91, 96]
    readonly property var above: [24, 22, 22, 30, 55, 93, 119, 124, 105, 85, 67, 46]
    readonly property var toes: [-10, 0, 0, 19, 56, 77, 75, 57, 37, 19, -2, -16]

    readonly property real hip: 193 + 12 * wave(2 * phase - 0.84)
    readonly property real lean: 17 + 3 * wave(2 * phase - 0.24)
    readonly property real twist: 9 * wave(phase + 0.05)

    // The share of a stride that has passed since a moment of it.
    function since(moment) { return phase - moment - Math.floor(phase - moment) }

    // From 1 to -1 and back.
    function wave(turns) { return Math.cos(2 * Math.PI * turns) }

    // A smooth way through all moments.
    function at(moments, phase) {
        const time = 12 * (phase - Math.floor(phase))
        const i = Math.floor(time)
        const t = time - i
        const a = moments[(i + 11) % 12], b = moments[i % 12], c = moments[(i + 1) % 12], d = moments[(i + 2) % 12]
        return b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)))
    }

    component Part: Item {
        property string file
        property point joint
        property alias size: drawing.width

        Drawing {
            id: drawing
            file: "Footballer/" + parent.file
            x: -parent.joint.x
            y: -parent.joint.y
        }
    }

    component Leg: Part {
        id: thigh

        property string side
        property real phase
        // Both bones are 92 long.
        readonly property real forward: footballer.at(footballer.before, phase)
        readonly property real down: footballer.hip - footballer.at(footballer.above, phase)
        readonly property real bend: Math.acos(Math.min(1, Math.hypot(forward, down) / 184)) * 180 / Math.PI

        file: "Thigh" + side
        joint: Qt.point(46, 44)
        size: 92
        rotation: Math.atan2(forward, down) * 180 / Math.PI + bend

        Part {
            id: shin
            z: -1
            y: 92
            file: "Shin" + thigh.side
            joint: Qt.point(28, 24)
            size: 56
            rotation: -2 * thigh.bend

            Part {
                y: 92
                file: "Boot" + thigh.side
                joint: Qt.point(62, 20)
                size: 86
                rotation: -footballer.at(footballer.toes, thigh.phase) - shin.rotation - thigh.rotation
            }
        }
    }

    component Arm: Part {
        id: arm

        property string side
        property real phase

        file: "Arm" + side
        joint: Qt.point(28, 28)
        size: 56
        rotation: 56 * footballer.wave(phase) - 10

        Part {
            z: -1
            y: 62
            file: "Forearm" + arm.side
            joint: Qt.point(22, 18)
            size: 44
            rotation: 88 + 26 * footballer.wave(arm.phase - 0.03)
        }
    }

    Item {
        y: -footballer.hip

        Item {
            rotation: -footballer.lean
            Arm { side: "Far"; x: -4 - footballer.twist; y: -94; phase: footballer.phase + 0.05 }
        }
        Leg { side: "Far"; phase: footballer.phase + 0.5 }
        Leg { phase: footballer.phase }
        Part {
            file: "Torso"
            joint: Qt.point(54, 130)
            size: 108
            rotation: -footballer.lean
            Part { file: "Head"; joint: Qt.point(56, 104); size: 118; x: -2; y: -112; rotation: 0.7 * footballer.lean }
            Arm { x: 5 + footballer.twist; y: -90; phase: footballer.phase + 0.55 }
        }
    }
}
