import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The reward, and below it its price, or why it can't be claimed.
DailyRewardClaimPopup {
    id: popup

    anchors.fill: parent
    claimButton: claim

    PopupColumn {
        closesBeside: true
        belowEconomyBar: true

        TitleText { width: parent.width; text: popup.reward.name }
        Item {
            width: parent.width
            height: 420

            Rays {
                anchors.centerIn: parent
                width: 760
                visible: popup.canBeClaimed
            }
            Picture {
                anchors.centerIn: parent
                width: 340
                height: width
                sourceSize.width: Math.ceil(width * Style.sharpness)
                fillMode: Image.PreserveAspectFit
                source: popup.reward.icon
                color: popup.isLocked ? "#808080" : "white"
            }
            Drawing { anchors.centerIn: parent; width: 180; visible: popup.isLocked; file: "Packs/Lock" }
            ClaimStamp { anchors.centerIn: parent; visible: popup.isClaimed; scale: 1.6 }
        }
        TitleText { width: parent.width; text: popup.reward.amount; color: popup.reward.color || Style.text; font.pixelSize: 110 }
        Item {
            width: parent.width
            height: Style.touchHeight
            visible: !popup.isClaimed

            BaseButton {
                id: claim
                objectName: "ClaimButton"
                anchors.centerIn: parent
                width: 0.7 * parent.width
                height: parent.height
                visible: popup.canBeClaimed
                pushScale: 0.96
                sound: Sounds.click

                Plate {
                    anchors.fill: parent
                    colors: claim.interactable ? Style.goldPlate : Style.greyPlate
                    look: claim.look
                    Price {
                        anchors.centerIn: parent
                        source: popup.reward.priceIcon
                        iconWidth: 76
                        text: popup.reward.price
                        color: claim.interactable ? Style.goldPlate.text : Style.greyPlate.text
                    }
                }
            }
            ShortText {
                anchors.centerIn: parent
                visible: popup.isLocked
                text: popup.lockText
                color: Style.gold
            }
        }
    }
}
