import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// An offer in the shop.
OfferItemView {
    id: offer

    property alias colors: backdrop.colors

    width: parent?.width ?? 0
    // A last chance may take two lines.
    height: 600 + time.height
    shopMode: true
    rows: [rewards]
    rewardsInRow: 3
    rewardTemplate: OfferReward {}
    enterAnimator: entrance

    BaseButton {
        anchors.fill: parent
        pushScale: 0.98
        sound: Sounds.click
        onClicked: offer.OpenPopup()

        OfferBackdrop { id: backdrop; anchors.fill: parent; head: 0.25; offer: offer }
        RemotePicture {
            id: figure
            anchors { left: parent.left; leftMargin: 9; bottom: parent.bottom; bottomMargin: 9 }
            width: 420
            height: 1.4 * width
            transformOrigin: Item.Bottom
            fillMode: Image.PreserveAspectFit
            verticalAlignment: Image.AlignBottom
            maximumWidth: Math.ceil(width * Style.pixelsPerUnit)
            address: offer.figure
        }
        TitleLine {
            id: title
            objectName: "Title"
            anchors { right: parent.right; rightMargin: Style.margin; top: parent.top; topMargin: Style.space }
            width: parent.width - figure.width - Style.margin
            horizontalAlignment: Text.AlignRight
            text: offer.name
            color: Style.text
        }
        OfferTime {
            id: time
            anchors { right: title.right; top: title.bottom; topMargin: Style.gap }
            room: title.width
            offer: offer
        }
        Row {
            id: rewards
            scale: Math.min(0.84, (offer.width - figure.width) / 600)
            transformOrigin: Item.TopRight
            anchors { right: parent.right; rightMargin: Style.space; top: time.bottom; topMargin: Style.space }
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap
        }
        RtlText {
            anchors { right: title.right; bottom: parent.bottom; bottomMargin: 2 * Style.space }
            text: offer.remainingRewards
            color: Style.text
            font { family: Style.titleFont; pixelSize: Style.textSize }
        }
        OfferPrice {
            id: price
            anchors { left: parent.left; leftMargin: Style.space; bottom: parent.bottom; bottomMargin: Style.space }
            scale: 0.9
            offer: offer
        }
        OfferDiscount {
            anchors { left: parent.left; leftMargin: Style.space; top: parent.top; topMargin: Style.space }
            offer: offer
        }
    }
    OfferEntrance { id: entrance; figure: figure; price: price; time: time }
}
