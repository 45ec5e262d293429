import QtQuick
import Olvex.Screens
import Olvex.UI

// A card that is turned over for the kick-off. Only its assist counts.
Item {
    id: toss

    readonly property alias cell: cell
    property alias flip: card.flip
    // From 0 to 1: the card is dealt, shows its number, and has won.
    property real deal: 0
    property real reveal: 0
    property real glory: 0
    property real light: 1

    width: 300
    height: 420
    opacity: Math.min(1, 3 * deal) * light
    scale: 1.6 - 0.6 * deal + 0.16 * glory - 0.12 * (1 - light)

    Rays {
        anchors.centerIn: parent
        width: 860
        opacity: toss.glory
        Rotator { value: 40 }
    }
    TurningCard {
        id: card
        opacity: 1
        CardCell { id: cell; enabled: false }
    }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -100 }
        width: 190
        height: 124
        radius: 40
        scale: toss.reveal
        color: Style.well
        border { width: 6; color: Style.gold }
        TitleText {
            anchors.centerIn: parent
            text: "+" + cell.assist
            font.pixelSize: 96
        }
    }
}
