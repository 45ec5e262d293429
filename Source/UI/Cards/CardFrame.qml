import QtQuick
import Olvex.UI

// A thick metal frame and what it frames. Its shape is "Ground", "Hand", "Inspect" or "Back".
Item {
    id: frame

    property string shape
    property int rarity: 0
    property PlateColors field: Style.cardFields[rarity]
    readonly property real rim: width * 0.054
    readonly property real radius: width * 0.1
    readonly property alias ground: well
    default property alias content: well.data

    Item {
        id: well
        anchors { fill: parent; margins: frame.rim; bottomMargin: frame.rim * 1.4 }
        clip: true

        Rectangle {
            anchors.fill: parent
            gradient: frame.field.face
        }
    }
    Drawing {
        width: parent.width
        file: "Cards/Frames/" + frame.shape + ["Basic", "Advance", "Premium"][frame.rarity]
    }
}
