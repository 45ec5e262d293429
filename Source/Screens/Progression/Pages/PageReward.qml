import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A reward in a `RewardsPagePopup`.
RewardView {
    id: reward

    property real pictureWidth: 144
    // `claiming` with a signal of its own. The one of `claiming` is also sent for other changes.
    readonly property bool isPaying: claiming
    property real turn: 0

    height: pictureWidth + 290
    button: face
    onIsPayingChanged: if (isPaying) thing.pay()

    BaseButton {
        id: face
        anchors.fill: parent
        pushScale: 0.97
        sound: Sounds.click
        Opens.screen: reward.claimPopup

        GiftBoard { anchors.fill: parent; golden: reward.claimable }
        Rays {
            anchors.centerIn: thing
            width: Math.max(420, 2 * reward.pictureWidth)
            visible: reward.claimable
            opacity: 0.6
        }
        TitleLine {
            id: name
            anchors { top: parent.top; topMargin: Style.gap; horizontalCenter: parent.horizontalCenter }
            width: parent.width - 2 * Style.space
            hasShadow: false
            text: reward.face.name
            color: reward.claimed ? Style.quietText : Style.text
            font.pixelSize: 50
        }
        PayOut {
            id: thing
            anchors { top: name.bottom; topMargin: Style.gap / 2; horizontalCenter: parent.horizontalCenter }
            width: reward.pictureWidth
            height: width
            stamped: reward.claimed
            RewardPicture { width: parent.width; face: reward.face; rotation: reward.turn }
        }
        TitleText {
            anchors { horizontalCenter: parent.horizontalCenter; top: thing.bottom; topMargin: reward.face.isCard ? 4 : -6 }
            text: reward.face.amount
            color: Style.text
            opacity: reward.claimed ? 0.45 : 1
            font.pixelSize: Style.textSize
        }
        Plate {
            anchors { bottom: parent.bottom; bottomMargin: Style.gap; horizontalCenter: parent.horizontalCenter }
            width: 300
            height: 92
            visible: reward.claimable
            colors: Style.goldPlate
            look: face.look
            RtlText {
                anchors.centerIn: parent
                color: Style.goldPlate.text
                font { family: Style.titleFont; pixelSize: 50 }
                TextTranslator { textId: "lbl_claim" }
            }
        }
    }
}
