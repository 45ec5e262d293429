import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// The economy bar stays visible above, so that the player sees what they own.
CardSetPurchasePopup {
    id: popup

    anchors.fill: parent
    ownershipFraction: owned
    purchaseTypeSelector: prices
    purchaseByTokenButton: byToken
    purchaseByGemButton: byGem
    purchaseByGemMultipleButton: byGemMultiple

    component PriceButton: BaseButton {
        id: button

        property PlateColors colors: Style.bluePlate
        property string label
        default property alias prices: line.data

        height: Style.touchHeight + (label ? 1.5 * Style.textSize : 0)
        pushScale: 0.96
        sound: Sounds.click
        Opens.screen: "CardSetOpeningPopup"

        Plate {
            anchors.fill: parent
            colors: button.colors
            look: button.look
            Column {
                // Keeps the text clear of the button's gloss.
                anchors { centerIn: parent; verticalCenterOffset: button.label ? 10 : 0 }
                ShortText {
                    anchors.horizontalCenter: parent.horizontalCenter
                    visible: button.label
                    text: button.label
                    color: button.colors.text
                    font { family: Style.titleFont; pixelSize: Style.textSize }
                }
                Row { id: line; anchors.horizontalCenter: parent.horizontalCenter; layoutDirection: Qt.RightToLeft; spacing: Style.space }
            }
        }
    }
    component Completed: BodyText {
        width: parent.width
        visible: popup.completed
        horizontalAlignment: Text.AlignHCenter
        color: Style.gold
        TextTranslator { textId: "lbl_pack_completed" }
    }

    PopupWindow {
        closesBeside: true
        belowEconomyBar: true
        height: pages.height + 2 * Style.margin

        PageSelector {
            id: pages
            anchors.centerIn: parent
            width: parent.width - 2 * Style.margin
            height: contents.visible ? told.height : main.height

            Column {
                id: main
                objectName: "Main"
                width: parent.width
                spacing: Style.space

                TitleText { width: parent.width; text: popup.pack.name }
                Item {
                    width: parent.width
                    height: pack.height
                    Rays { anchors.centerIn: pack; width: 1.9 * pack.width; opacity: 0.5 }
                    CardPack { id: pack; anchors.horizontalCenter: parent.horizontalCenter; width: 380; face: popup.pack; asynchronous: true }
                    InfoButton {
                        onClicked: {
                            pages.SetPage("Info")
                            popup.ReportInfo()
                        }
                    }
                    Column {
                        anchors { right: parent.right; top: parent.top; topMargin: Style.gap }
                        width: 190
                        spacing: Style.gap
                        BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: popup.cardCount }
                        Drawing { anchors.horizontalCenter: parent.horizontalCenter; width: 110; file: "Deck" }
                        FractionText { id: owned; anchors.horizontalCenter: parent.horizontalCenter; color: Style.text; font.pixelSize: Style.textSize }
                    }
                }
                BodyText { width: parent.width; visible: text !== ""; horizontalAlignment: Text.AlignHCenter; text: popup.pack.description }
                TextButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    height: 0.8 * Style.touchHeight
                    onClicked: popup.Inspect()
                    TextTranslator { textId: "lbl_pack_inspect" }
                }
                PageSelector {
                    id: prices
                    width: parent.width
                    height: currentPage === 1 ? byGem.height : byToken.height

                    Item {
                        objectName: "ByToken"
                        anchors.fill: parent
                        Completed {}
                        PriceButton {
                            id: byToken
                            anchors.centerIn: parent
                            width: 0.8 * parent.width
                            visible: !popup.completed
                            colors: Style.goldPlate
                            Price { file: "Rewards/Gold"; text: popup.goldPrice; color: Style.goldPlate.text }
                            Price { visible: popup.tokenPrice > 0; source: popup.tokenIcon; text: popup.tokenPrice; color: Style.goldPlate.text }
                        }
                    }
                    Item {
                        objectName: "ByGem"
                        anchors.fill: parent
                        Completed {}
                        Row {
                            anchors.fill: parent
                            visible: !popup.completed
                            layoutDirection: Qt.RightToLeft
                            spacing: Style.space
                            PriceButton {
                                id: byGemMultiple
                                width: 0.6 * parent.width
                                colors: Style.goldPlate
                                label: popup.gemMultipleButtonText
                                Price { file: "Rewards/Gem"; text: popup.gemMultiplePrice; color: Style.goldPlate.text }
                                PersianDigitsText {
                                    anchors.verticalCenter: parent.verticalCenter
                                    text: popup.gemMultipleRealPrice
                                    color: Style.goldPlate.text
                                    opacity: 0.8
                                    font { family: Style.titleFont; pixelSize: Style.textSize; strikeout: true }
                                }
                            }
                            PriceButton {
                                id: byGem
                                width: 0.4 * parent.width - Style.space
                                label: popup.gemButtonText
                                Price { file: "Rewards/Gem"; text: popup.gemPrice }
                            }
                        }
                    }
                }
            }
            Item {
                id: contents
                objectName: "Info"
                anchors.fill: parent
                Column {
                    id: told
                    width: parent.width
                    spacing: Style.margin
                    TitleText { width: parent.width; TextTranslator { textId: "lbl_pack_contents" } }
                    BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: popup.infoRarityContent }
                    BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: popup.infoExpContent }
                    TextButton {
                        anchors.horizontalCenter: parent.horizontalCenter
                        onClicked: pages.SetPage("Main")
                        TextTranslator { textId: "lbl_confirm" }
                    }
                }
            }
        }
    }
}
