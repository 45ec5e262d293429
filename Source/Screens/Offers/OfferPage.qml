import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// An offer on a page of its own.
OfferItemView {
    id: offer

    property alias colors: backdrop.colors

    rows: [first, second, third]
    rewardsInRow: 4
    rewardTemplate: OfferReward {}
    enterAnimator: entrance

    component Rewards: Row {
        anchors.horizontalCenter: parent.horizontalCenter
        layoutDirection: Qt.RightToLeft
        spacing: Style.gap
    }

    OfferBackdrop {
        id: backdrop
        anchors { fill: parent; margins: Style.space; topMargin: Style.margin; bottomMargin: Style.section + Style.space }
        offer: offer

        RemotePicture {
            id: figure
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: time.y + time.height + Style.gap }
            width: height / 1.4
            height: 0.71 * parent.height - anchors.topMargin
            transformOrigin: Item.Bottom
            fillMode: Image.PreserveAspectFit
            verticalAlignment: Image.AlignBottom
            maximumWidth: Math.ceil(width * Style.pixelsPerUnit)
            address: offer.figure
        }
    }
    Item {
        anchors.fill: backdrop

        TitleLine {
            id: title
            anchors { top: parent.top; topMargin: Style.space; horizontalCenter: parent.horizontalCenter }
            width: parent.width - 2 * Style.touchHeight
            smallest: 44
            text: offer.name
            color: Style.text
            font.pixelSize: 100
        }
        OfferTime {
            id: time
            anchors { top: title.bottom; topMargin: Style.gap; horizontalCenter: parent.horizontalCenter }
            offer: offer
        }
        OfferDiscount {
            anchors { right: parent.right; rightMargin: Style.margin; top: time.bottom; topMargin: Style.section }
            offer: offer
        }
        Column {
            id: rewards
            anchors { horizontalCenter: parent.horizontalCenter; bottom: more.top; bottomMargin: Style.gap }
            spacing: Style.gap
            Rewards { id: first }
            Rewards { id: second }
            Rewards { id: third }
        }
        RtlText {
            id: more
            anchors { horizontalCenter: parent.horizontalCenter; bottom: price.top; bottomMargin: Style.space }
            height: text ? implicitHeight : 0
            text: offer.remainingRewards
            color: Style.text
            font { family: Style.titleFont; pixelSize: Style.textSize }
        }
        OfferPrice {
            id: price
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.margin }
            offer: offer
        }
    }
    OfferEntrance { id: entrance; figure: figure; price: price; time: time }
}
