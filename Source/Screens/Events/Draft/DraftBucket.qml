import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// One of three buckets, with the cards that come out of it.
DraftDeckBucketCardsOption {
    id: option

    property int place
    // The height that is available for the bucket and its button.
    property real availableHeight
    readonly property real cardScale: Math.min(0.78, (availableHeight - name.height - Style.touchHeight - 6 * Style.gap - Style.space) / (3 * 420))
    property alias motion: motion

    transform: motion.drift
    width: 300
    height: board.height + Style.touchHeight + Style.gap + Style.space
    cards: [first, second, third]

    component Card: CardCell {
        anchors.horizontalCenter: parent.horizontalCenter
        transformOrigin: Item.Top
        width: 300
        height: 420
        scale: option.cardScale
    }

    DraftOptionMotion { id: motion; option: option; place: option.place }
    BaseButton {
        id: board
        y: option.lifted ? 0 : Style.space
        width: parent.width
        height: name.height + 3 * option.cardScale * 420 + 5 * Style.gap
        pushScale: 0.98
        sound: Sounds.click
        onClicked: option.Lift()

        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: option.lifted ? Style.bluePlate.lip : Style.well
            border { width: 2 * Style.hairline; color: option.lifted ? Style.gold : Style.panelEdge }
        }
        TitleLine {
            id: name
            anchors.horizontalCenter: parent.horizontalCenter
            y: Style.gap
            // Two lines stay clear of the frame.
            width: parent.width - (implicitWidth > 2 * parent.width ? Style.gap : 0)
            text: option.bucketName
            color: option.lifted ? Style.gold : Style.text
            font.pixelSize: 52
        }
        Card { id: first; y: name.height + 2 * Style.gap }
        Card { id: second; y: first.y + option.cardScale * 420 + Style.gap }
        Card { id: third; y: second.y + option.cardScale * 420 + Style.gap }
    }
    TextButton {
        objectName: "Take"
        anchors.bottom: parent.bottom
        width: parent.width
        visible: option.lifted && !motion.leaves
        colors: Style.goldPlate
        onClicked: option.Select()
        TextTranslator { textId: "lbl_draft_take" }
    }
}
