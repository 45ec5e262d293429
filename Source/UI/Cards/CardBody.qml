import QtQuick
import Olvex.UI

// The body of every card: its frame, and in it the footballer, who is taller than his frame. Behind him shines the light
// of the card's rarity, or of his side in a match.
Item {
    id: body

    property alias shape: frame.shape
    property alias rarity: frame.rarity
    property alias field: frame.field
    property string figure
    property url unknownFigure
    // The footballer steps back behind his frame.
    property bool withdrawn: false
    // His width beside the card's.
    property real figureScale: 1.1
    // How far he stands out of his frame.
    readonly property real headroom: height * 0.08
    readonly property alias radius: frame.radius
    // What the footballer stands before.
    readonly property alias ground: frame.ground
    // What lies on the frame, from its upper edge on.
    readonly property alias front: front
    default property alias content: front.data

    component Footballer: RemotePicture {
        x: (body.width - width) / 2 - parent.x
        width: body.width * body.figureScale
        height: width * 1.4
        fillMode: Image.PreserveAspectFit
        maximumWidth: Math.ceil(width * Style.dots)
        asynchronous: true
        address: body.figure
        fallbackSource: body.unknownFigure
    }

    CardFrame {
        id: frame
        y: body.headroom
        width: parent.width
        height: parent.height - y

        Drawing {
            width: body.width * 1.7
            x: (parent.width - width) / 2
            y: body.width * 0.36 - width / 2
            file: "Rays"
            opacity: 0.42
        }
        Footballer { y: -body.headroom - frame.rim; z: 1 }
    }
    // His head leaves the frame and its shadow.
    Item {
        width: parent.width
        height: frame.y + frame.rim * 1.6
        visible: !body.withdrawn
        clip: true

        Footballer {}
    }
    Item {
        id: front
        anchors { fill: parent; topMargin: body.headroom }
    }
}
