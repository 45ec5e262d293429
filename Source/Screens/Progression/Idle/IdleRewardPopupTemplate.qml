import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The open chest, above its contents. Only the clock moves until the player claims them.
IdleRewardPopup {
    id: popup

    anchors.fill: parent
    timeGroupState: times
    coinRate: coins
    tokenRate: tokens
    moreRatesButton: more
    rateInfoItems: [rate1, rate2, rate3, rate4, rate5]
    rewards: income
    claimButton: claim
    claimButtonState: offers
    onClaimed: chest.pay()

    component Time: ProgressBar {
        id: bar

        property bool full: false

        width: parent.width
        height: 84
        colors: full ? Style.goldPlate : Style.bluePlate

        Row {
            anchors.centerIn: parent
            layoutDirection: Qt.RightToLeft
            spacing: Style.space

            RtlText {
                anchors.verticalCenter: parent.verticalCenter
                color: bar.full ? Style.goldPlate.text : Style.text
                style: bar.full ? Text.Normal : Text.Outline
                styleColor: Style.well
                font { family: Style.titleFont; pixelSize: 52 }
                TextTranslator { textId: bar.full ? "lbl_idle_full" : "lbl_idle_within" }
            }
            DigitClock {
                anchors.verticalCenter: parent.verticalCenter
                verticalAlignment: Text.AlignTop
                text: popup.time
                color: bar.full ? Style.goldPlate.text : Style.text
                outlined: !bar.full
                font.pixelSize: 56
            }
        }
    }
    component Offer: Plate {
        id: offer

        property alias textId: words.textId

        anchors.fill: parent
        look: claim.look

        RtlText {
            anchors.centerIn: parent
            color: offer.colors.text
            font { family: Style.titleFont; pixelSize: Style.buttonSize }
            TextTranslator { id: words }
        }
    }

    PopupWindow {
        closesBeside: true
        belowEconomyBar: true
        height: pages.height + 2 * Style.margin

        PageSelector {
            id: pages
            anchors.centerIn: parent
            width: parent.width - 2 * Style.margin
            height: main.height
            defaultPage: 0

            Column {
                id: main
                objectName: "Main"
                width: parent.width
                spacing: Style.space

                TitleText { width: parent.width; TextTranslator { textId: "reward_name_instant" } }
                Item {
                    width: parent.width
                    height: chest.height

                    Rays { anchors.centerIn: chest; width: 760; visible: popup.stage === 3; opacity: 0.8 }
                    PayOut {
                        id: chest
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: picture.width
                        height: picture.height
                        stamped: popup.isClaimed
                        IdleChest { id: picture; width: 420; stage: popup.stage }
                    }
                    InfoButton {
                        onClicked: {
                            pages.SetPage("Info")
                            popup.ReportInfo()
                        }
                    }
                }
                PageSelector {
                    id: times
                    width: parent.width
                    height: 84
                    Time { objectName: "Normal"; value: popup.cycleProgress }
                    Time { objectName: "Full"; value: 1; full: true }
                }
                Item {
                    width: parent.width
                    height: 0.8 * Style.touchHeight

                    Row {
                        readonly property real room: parent.width - (more.visible ? more.width + Style.gap : 0)
                        anchors { right: parent.right; rightMargin: more.visible ? 0 : Math.max(0, (room - width) / 2); verticalCenter: parent.verticalCenter }
                        transformOrigin: Item.Right
                        scale: Math.min(1, room / width)
                        layoutDirection: Qt.RightToLeft
                        spacing: Style.gap
                        ShortText { anchors.verticalCenter: parent.verticalCenter; color: Style.quietText; font.pixelSize: Style.smallSize; TextTranslator { textId: "lbl_idle_rates" } }
                        IdleRewardRate { id: coins }
                        IdleRewardRate { id: tokens }
                    }
                    TextButton {
                        id: more
                        anchors.left: parent.left
                        height: parent.height
                        onClicked: pages.SetPage("Info")
                        TextTranslator { textId: "lbl_more" }
                    }
                }
                ResourceRewardRow { id: income; width: parent.width }
                BaseButton {
                    id: claim
                    objectName: "ClaimButton"
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 0.7 * parent.width
                    height: Style.touchHeight
                    pushScale: 0.96
                    sound: Sounds.click

                    PageSelector {
                        id: offers
                        anchors.fill: parent
                        Offer { objectName: "Active"; colors: Style.goldPlate; textId: "lbl_claim" }
                        Offer { objectName: "Full"; colors: Style.goldPlate; textId: "lbl_idle_claim_full" }
                        Offer { objectName: "Disable"; colors: Style.greyPlate; textId: "lbl_idle_empty" }
                    }
                }
            }
            Item {
                objectName: "Info"
                anchors.fill: parent

                Column {
                    y: (back.y - height) / 2
                    width: parent.width
                    spacing: 20

                    // Shown while a new player has only a few rates, which leave room for it.
                    LazyLoader {
                        anchors.horizontalCenter: parent.horizontalCenter
                        shown: parent.visible && !rate3.visible
                        sourceComponent: IdleChest { width: 320; stage: popup.stage }
                    }
                    TitleText { width: parent.width; TextTranslator { textId: "lbl_idle_rates" } }
                    IdleRewardRateInfo { id: rate1; width: parent.width }
                    IdleRewardRateInfo { id: rate2; width: parent.width }
                    IdleRewardRateInfo { id: rate3; width: parent.width }
                    IdleRewardRateInfo { id: rate4; width: parent.width }
                    IdleRewardRateInfo { id: rate5; width: parent.width }
                    BodyText {
                        width: parent.width
                        topPadding: Style.gap
                        horizontalAlignment: Text.AlignHCenter
                        color: Style.quietText
                        TextTranslator { textId: "msg_idle_hint" }
                    }
                }
                TextButton {
                    id: back
                    objectName: "InfoBackButton"
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    onClicked: pages.SetPage("Main")
                    TextTranslator { textId: "lbl_confirm" }
                }
            }
        }
    }
}
