import QtQuick
import QtQuick.Shapes
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A printed card. In the units of the `World` it is 7.5 wide and 10.5 high, or the other way round if it `isWide`.
PhysicalCardView {
    id: card

    property real thickness: 0.14
    property color paper: "#f3ecdc"
    // The colours of the light that runs over the card while it turns, from the light's middle to its edge.
    property var gloss: ["#80ffffff", "#30ffffff", "#00ffffff"]

    readonly property real corner: 0.42
    readonly property int pixelsPerUnit: 100
    readonly property size extent: isWide ? Qt.size(10.5, 7.5) : Qt.size(7.5, 10.5)

    component Side: Item {
        id: side

        property alias place: sight.place
        property alias address: picture.address
        // The horizontal and the vertical part of the direction that it faces.
        property vector2d facing

        readonly property real radius: card.corner * card.pixelsPerUnit

        width: card.extent.width * card.pixelsPerUnit
        height: card.extent.height * card.pixelsPerUnit
        visible: !sight.showsBack
        transform: Projection { id: sight; pixelsPerUnit: card.pixelsPerUnit }

        default property alias behind: back.data

        Item { id: back; anchors.fill: parent; visible: !picture.isThere }
        PictureSlot {
            id: picture
            anchors.fill: parent
            radius: side.radius
            antialiasing: true
        }
        // It gets darker when it turns away from the light.
        Rectangle {
            anchors.fill: parent
            radius: side.radius
            color: "#000814"
            opacity: 0.5 * Math.min(1, side.facing.length() * side.facing.length())
        }
        Shape {
            id: shine

            // Where the light is: 0 is the left edge of the card, 1 the right one.
            readonly property real at: 0.62 - 1.7 * side.facing.x + 1.1 * side.facing.y
            readonly property real reach: 0.34
            readonly property string outline: {
                const r = side.radius, across = side.width - 2 * r, down = side.height - 2 * r
                const corner = (x, y) => `a ${r} ${r} 0 0 1 ${x} ${y}`
                return `M ${r} 0 h ${across} ${corner(r, r)} v ${down} ${corner(-r, r)} h ${-across} ${corner(-r, -r)} v ${-down} ${corner(r, -r)} z`
            }

            anchors.fill: parent
            visible: at > -reach && at < 1 + reach

            ShapePath {
                strokeColor: "transparent"
                fillGradient: LinearGradient {
                    x1: shine.width * (shine.at - shine.reach)
                    y1: 0.6 * x1
                    x2: shine.width * (shine.at + shine.reach)
                    y2: 0.6 * x2
                    GradientStop { position: 0; color: card.gloss[2] }
                    GradientStop { position: 0.3; color: card.gloss[1] }
                    GradientStop { position: 0.5; color: card.gloss[0] }
                    GradientStop { position: 0.7; color: card.gloss[1] }
                    GradientStop { position: 1; color: card.gloss[2] }
                }
                PathSvg { path: shine.outline }
            }
        }
    }

    place: middle

    Place { id: middle }
    Place { id: frontPlace; within: middle; position: Qt.vector3d(0, 0, -card.thickness / 2) }
    Place { id: backPlace; within: middle; position: Qt.vector3d(0, 0, card.thickness / 2); angles: Qt.vector3d(0, 180, 0) }

    // Its edge: four straight walls, and three for each corner.
    Repeater {
        model: 16

        Rectangle {
            id: wall

            readonly property bool isStraight: index % 4 === 0
            readonly property int quarter: index >> 2
            // The direction that it faces, in degrees: 0 is right, 90 is up.
            readonly property real angle: 90 * quarter + [0, 15, 45, 75][index % 4]
            readonly property real direction: angle * Math.PI / 180
            readonly property vector2d room: Qt.vector2d(card.extent.width / 2 - card.corner, card.extent.height / 2 - card.corner)
            readonly property vector2d start: isStraight ? Qt.vector2d([room.x, 0, -room.x, 0][quarter], [0, room.y, 0, -room.y][quarter])
                                                         : Qt.vector2d([room.x, -room.x, -room.x, room.x][quarter], [room.y, room.y, -room.y, -room.y][quarter])

            width: card.thickness * card.pixelsPerUnit
            height: card.pixelsPerUnit * (isStraight ? 2 * (quarter % 2 ? room.x : room.y) : 0.56 * card.corner) + 1
            visible: !edge.showsBack
            antialiasing: true
            color: Qt.darker(card.paper, 1.45 - 0.4 * Math.sin(direction))
            transform: Projection { id: edge; place: wallPlace; pixelsPerUnit: card.pixelsPerUnit }

            Place {
                id: wallPlace
                within: middle
                position: Qt.vector3d(wall.start.x + card.corner * Math.cos(wall.direction), wall.start.y + card.corner * Math.sin(wall.direction), 0)
                angles: Qt.vector3d(wall.angle, -90, 0)
            }
        }
    }
    Side {
        place: backPlace
        address: card.isSecret ? "" : card.back
        facing: Qt.vector2d(-card.facing.x, -card.facing.y)
        PrintedBack { anchors.fill: parent }
    }
    Side {
        place: frontPlace
        address: card.front
        facing: Qt.vector2d(card.facing.x, card.facing.y)
        PictureSlot { anchors.fill: parent; address: card.thumbnail; fallback: "Album/Thumbnail" }
    }
}
