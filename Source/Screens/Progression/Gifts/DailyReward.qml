import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A reward in the shop. Only what the player can have now is golden and moves.
DailyRewardView {
    id: gift

    // The grid in the shop sets the width.
    width: parent?.cellWidth ?? 328
    height: 380
    pushScale: 0.96
    lockSelector: states
    onPaidOut: thing.pay()

    GiftBoard { anchors.fill: parent; golden: gift.isWithinReach }
    PageSelector {
        id: states
        anchors.fill: parent

        LazyLoader {
            objectName: "Unavailable"
            anchors.fill: parent
            shown: states.currentPage === 0 && gift.unavailableText !== ""
            sourceComponent: Item {
                Drawing { anchors { horizontalCenter: parent.horizontalCenter; bottom: when.top; bottomMargin: Style.space } width: 110; file: "Packs/Lock" }
                BodyText {
                    id: when
                    anchors { verticalCenter: parent.verticalCenter; verticalCenterOffset: 70 }
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    text: gift.unavailableText
                    color: Style.quietText
                }
            }
        }
        Item {
            objectName: "Available"
            anchors.fill: parent

            ShortText {
                id: name
                anchors { top: parent.top; topMargin: Style.gap; horizontalCenter: parent.horizontalCenter }
                width: parent.width - 2 * Style.gap
                horizontalAlignment: Text.AlignHCenter
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 24
                text: gift.reward.name
                font.pixelSize: Style.smallSize
            }
            Rays {
                anchors.centerIn: thing
                width: 300
                visible: gift.isWithinReach
                opacity: 0.6
            }
            PayOut {
                id: thing
                anchors { top: name.bottom; topMargin: Style.gap; horizontalCenter: parent.horizontalCenter }
                width: 124
                height: width
                stamped: gift.isClaimed && !gift.isPaying

                Drawing { id: picture; width: parent.width; source: gift.reward.icon; opacity: gift.isLocked ? 0.45 : 1 }
                Drawing { anchors.centerIn: parent; width: 100; visible: gift.isLocked; file: "Packs/Lock" }
            }
            TitleText {
                anchors { top: thing.bottom; topMargin: -4; horizontalCenter: parent.horizontalCenter }
                text: gift.isLocked ? gift.unavailableText : gift.reward.amount
                color: gift.isLocked ? Style.quietText : Style.text
                font.pixelSize: Style.textSize
                opacity: gift.isClaimed ? 0.45 : 1
            }
            Plate {
                anchors { bottom: parent.bottom; bottomMargin: Style.gap; horizontalCenter: parent.horizontalCenter }
                width: parent.width - 2 * Style.gap
                height: 84
                visible: !gift.isClaimed
                colors: gift.isWithinReach ? Style.goldPlate : Style.greyPlate
                look: gift.look

                RtlText {
                    anchors.centerIn: parent
                    visible: gift.reward.price === 0
                    color: price.color
                    font { family: Style.titleFont; pixelSize: Style.textSize }
                    TextTranslator { textId: "lbl_free" }
                }
                Price {
                    id: price
                    anchors.centerIn: parent
                    visible: gift.reward.price !== 0
                    source: gift.reward.priceIcon
                    iconWidth: 60
                    text: gift.reward.price
                    color: gift.isWithinReach ? Style.goldPlate.text : Style.greyPlate.text
                    fontSize: Style.textSize
                }
            }
            Animator {
                AnimatorState { when: !gift.isWithinReach }
                AnimatorState {
                    name: "Within reach"
                    loops: true
                    when: gift.isWithinReach
                    Track {
                        target: picture
                        property: "rotation"
                        TrackKey { at: 0; value: 0.0 }
                        TrackKey { at: 2; value: 0.0 }
                        TrackKey { at: 2.1; value: -9.0; easing.type: Easing.InOutSine }
                        TrackKey { at: 2.3; value: 9.0; easing.type: Easing.InOutSine }
                        TrackKey { at: 2.45; value: -5.0; easing.type: Easing.InOutSine }
                        TrackKey { at: 2.6; value: 0.0; easing.type: Easing.InOutSine }
                    }
                }
            }
        }
        LazyLoader {
            objectName: "Loading"
            anchors.fill: parent
            shown: states.currentPage === 2
            sourceComponent: Item {
                Bounce { id: bounce }
                Drawing {
                    anchors { centerIn: parent; verticalCenterOffset: 40 - 80 * bounce.lift }
                    width: Style.iconSize
                    rotation: bounce.turn
                    file: "Ball"
                }
            }
        }
    }
}
