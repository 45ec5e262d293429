import QtQuick
import Olvex.UI

// A sheet of the album that turns over the spine, at its left edge. It consists of upright strips at different angles,
// so that it looks bent. It stands in the middle of a `World`, and is as large as the page.
Item {
    id: sheet

    // 0 lies on the book, 1 has been turned over.
    property real turned: 0
    property real pixelsPerUnit: 1
    // An item as large as the page, of which the front shows a snapshot. The sheet can't be seen until that is done.
    property Item printed: null
    property bool isPrinted: false
    // It covers the old page, even before its own snapshot is done.
    property bool isLanding: false

    // A strip reaches a little below the next one, so that no light comes through.
    readonly property int overlap: 2
    readonly property int count: 12
    readonly property real stripWidth: width / pixelsPerUnit / count

    // The outer edge is lifted first, and lands last.
    readonly property var bends: {
        const places = []
        let x = -stripWidth * count / 2, z = 0
        for (let i = 0; i < count; ++i) {
            const lead = 0.2 * (i / (count - 1) - 0.35) * Math.sin(2 * Math.PI * turned)
            const angle = Math.PI * Math.max(0, Math.min(1, turned + lead))
            const across = stripWidth * Math.cos(angle), up = stripWidth * Math.sin(angle)
            places.push({ x: x + across / 2, z: z - up / 2, angle: angle })
            x += across
            z -= up
        }
        return places
    }

    // What stands upright gets less light.
    function shadeOf(place) {
        const before = bends[Math.max(0, Math.floor(place))].angle
        const after = bends[Math.min(count - 1, Math.ceil(place))].angle
        return Qt.rgba(0.23, 0.14, 0.03, 0.36 * Math.sin((before + after) / 2) + 0.05)
    }

    visible: turned < 1 && (turned > 0 || printed)
    // Never 0: Qt takes no snapshot for an item that it doesn't draw.
    opacity: isPrinted || turned > 0.1 || (turned > 0 && (isLanding || !printed)) ? 1 : 0.01

    Repeater {
        model: sheet.count

        Item {
            id: strip

            readonly property var bend: sheet.bends[index]

            width: Math.ceil(sheet.stripWidth * sheet.pixelsPerUnit) + sheet.overlap
            height: sheet.height
            // The strips that are nearer to the viewer lie above the others.
            z: -bend.z
            transform: Projection { id: sight; place: spot; pixelsPerUnit: sheet.pixelsPerUnit }

            Place {
                id: spot
                position: Qt.vector3d(strip.bend.x, 0, strip.bend.z)
                angles: Qt.vector3d(0, strip.bend.angle * 180 / Math.PI, 0)
            }
            Rectangle {
                anchors.fill: parent
                gradient: Gradient {
                    GradientStop { position: 0; color: "#fbf3dd" }
                    GradientStop { position: 1; color: "#ecdcb6" }
                }
            }
            Repeater {
                model: [0.016, 0.981]
                Rectangle { y: modelData * strip.height; width: strip.width; height: 4; color: "#b8863a" }
            }
            PageSnapshot {
                anchors.fill: parent
                visible: !sight.showsBack
                printed: sheet.printed
                onIsDoneChanged: sheet.isPrinted = isDone
                sourceRect: Qt.rect(index * sheet.stripWidth * sheet.pixelsPerUnit, 0, width, height)
            }
            Rectangle {
                anchors.fill: parent
                gradient: Gradient {
                    orientation: Gradient.Horizontal
                    GradientStop { position: 0; color: sheet.shadeOf(index - 0.5) }
                    GradientStop { position: 1; color: sheet.shadeOf(index + 0.5) }
                }
            }
        }
    }
}
