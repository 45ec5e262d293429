import QtQuick
import Olvex.Core
import Olvex.UI

// What an offer costs: a paper tag on a string. The app can't sell offers, so the tag doesn't look like a button.
Item {
    id: tag

    property var offer

    width: paper.width
    height: paper.height
    rotation: -4
    transformOrigin: Item.Right

    Rectangle {
        x: 6
        y: 10
        width: paper.width
        height: paper.height
        radius: paper.radius
        color: Style.shadow
    }
    Rectangle {
        id: paper
        width: prices.width + hole.width + 3 * Style.space
        height: prices.height + Style.space
        radius: 14
        color: "#fff4d6"

        Rectangle {
            id: hole
            anchors { right: parent.right; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
            width: 30
            height: width
            radius: width / 2
            color: Style.night
            border { width: 5; color: Style.goldPlate.lip }
        }
        Column {
            id: prices
            anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
            ShortText {
                id: normal
                anchors.horizontalCenter: parent.horizontalCenter
                text: tag.offer.normalPrice
                color: Style.goldPlate.lip
                font { pixelSize: Style.smallSize; strikeout: true }
            }
            RtlText {
                anchors.horizontalCenter: parent.horizontalCenter
                text: tag.offer.finalPrice
                color: Style.goldPlate.text
                font { family: Style.titleFont; pixelSize: 58 }
            }
        }
    }
}
