import QtQuick
import Olvex.UI

// The body of every card: its frame, and in it the footballer, who is taller than his frame. Behind him shines the light
// of the card's rarity, or of his side in a match.
Item {
    id: body

    property int rarity: 0
    property PlateColors field: Style.cardFields[rarity]
    property string figure
    property url unknownFigure
    // The footballer steps back behind his frame.
    property bool withdrawn: false
    // How far he stands out of it.
    property real headroom: height * 0.08
    // His width beside the card's.
    property real figureScale: 1.1
    readonly property PlateColors metal: Style.cardFrames[rarity]
    readonly property alias radius: frame.radius
    // What lies on the frame, from its upper edge on.
    default property alias content: front.data

    CardFrame {
        id: frame
        y: body.headroom
        width: parent.width
        height: parent.height - y
        metal: body.metal
        field: body.field

        Drawing {
            width: body.width * 1.7
            x: (parent.width - width) / 2
            y: body.width * 0.36 - width / 2
            file: "Rays"
            opacity: 0.55
        }
    }
    Item {
        readonly property real sill: frame.y + frame.inside.y

        x: frame.inside.x
        y: body.withdrawn ? sill : 0
        width: frame.inside.width
        height: sill + frame.inside.height - y
        clip: true

        RemotePicture {
            x: (parent.width - width) / 2
            y: -parent.y
            width: body.width * body.figureScale
            height: width * 1.4
            fillMode: Image.PreserveAspectFit
            maximumWidth: Math.ceil(width * Style.sharpness)
            address: body.figure
            fallbackSource: body.unknownFigure
        }
    }
    Item {
        id: front
        anchors { fill: parent; topMargin: body.headroom }
    }
}
