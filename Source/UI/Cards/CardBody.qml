import QtQuick
import Olvex.UI

// The common part of all cards: the frame, and the footballer, whose head stands out of it. The colour behind
// him shows the card's rarity, or his side in a match.
Item {
    id: body

    property alias shape: frame.shape
    property alias rarity: frame.rarity
    property alias field: frame.field
    property string figure
    property url unknownFigure
    // Shows the footballer only within the frame.
    property bool withdrawn: false
    // The footballer's width, in widths of the card.
    property real figureScale: 1.1
    // How far he stands out of his frame.
    readonly property real headroom: height * 0.08
    readonly property alias radius: frame.radius
    // Items that are added here lie behind the footballer.
    readonly property alias ground: frame.ground
    // Items that are added here lie in front of the card. It begins at the frame's upper edge.
    readonly property alias front: front
    default property alias content: front.data

    component Footballer: RemotePicture {
        x: (body.width - width) / 2 - parent.x
        width: body.width * body.figureScale
        height: width * 1.4
        fillMode: Image.PreserveAspectFit
        maximumWidth: Math.ceil(width * Style.pixelsPerUnit)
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
    // The footballer's head, in front of the frame.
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
