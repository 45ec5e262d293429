import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

ShopMenu {
    id: shop

    anchors.fill: parent
    virtualLocation: 3
    backBehaviour: Menu.PopMenu
    transitionAnimator: SlideTransition {}
    scrollView: list
    gemPacks: packs
    offersHeader: offersTitle
    offersRoot: offers
    parallaxAnimator: parallax
    bannerAnimator: slide
    bannerTexts: [
        ShopBannerText { textId: "shop_banner_welcome" },
        ShopBannerText { textId: "shop_banner_offer"; condition: ShopBannerText.HasOffer },
        ShopBannerText { textId: "shop_banner_again" }
    ]

    Item {
        anchors.fill: list
        clip: true

        // Beside the packs, below the banner.
        Drawing {
            id: lights
            y: banner.height
            width: parent.width
            file: shop.visible ? "Floodlights" : ""
            opacity: 0.4

            Animator {
                id: parallax
                layers: AnimatorLayer {
                    name: "Parallax"
                    weight: 0
                    Track { target: lights; property: "y"; TrackKey { value: banner.height - 0.4 * lights.height } }
                }
            }
        }
    }
    ScrollView {
        id: list
        anchors { top: parent.top; bottom: parent.bottom; horizontalCenter: parent.horizontalCenter; topMargin: Style.economyBarHeight + Style.gap; bottomMargin: Style.tabBarHeight }
        width: Style.screen.width
        clip: true
        horizontal: false

        Column {
            id: page
            anchors.horizontalCenter: parent.horizontalCenter
            width: shop.width - 2 * Style.space
            topPadding: Style.space
            bottomPadding: Style.section
            spacing: Style.margin

            // Texts take turns on it.
            Ribbon {
                id: banner
                anchors.horizontalCenter: parent.horizontalCenter
                width: list.width
                height: 230

                Rays {
                    anchors.centerIn: bag
                    width: 270
                    opacity: 0.5
                }
                Drawing {
                    id: bag
                    anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: -0.35 * page.width; verticalCenter: parent.verticalCenter }
                    width: 180
                    file: "Shop"
                }
                Item {
                    anchors { left: bag.right; top: parent.top; bottom: parent.bottom; leftMargin: Style.space }
                    width: 0.68 * page.width
                    clip: true

                    RtlText {
                        id: slogan
                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width
                        horizontalAlignment: Text.AlignHCenter
                        wrapMode: Text.Wrap
                        text: shop.bannerText
                        color: Style.text
                        font { family: Style.titleFont; pixelSize: 64 }
                    }
                }
                Animator {
                    id: slide

                    AnimatorState { name: "Wait" }
                    AnimatorState {
                        name: "Text"
                        trigger: "TextEnter"
                        loops: true
                        Track {
                            target: slogan
                            property: "x"
                            TrackKey { at: 0; value: slogan.width }
                            TrackKey { at: 0.4; value: 0.0; easing.type: Easing.OutCubic }
                            TrackKey { at: 4.6; value: 0.0 }
                            TrackKey { at: 5; value: -slogan.width; easing.type: Easing.InCubic }
                        }
                        ClipEvent { at: 5; onReached: shop.OnBannerAnimationEvent("BannerTextExited") }
                    }
                }
            }
            Column {
                id: packs
                width: parent.width
                spacing: Style.space
                TitleText { width: parent.width; TextTranslator { textId: "lbl_gem_packs" } }
                CardSetShelf { x: -Style.space; width: shop.width; payByGem: true }
            }
            Column {
                width: parent.width
                spacing: Style.space
                Column {
                    width: parent.width
                    visible: gifts.height > 0
                    TitleText { width: parent.width; TextTranslator { textId: "lbl_daily_gifts" } }
                    BodyText {
                        width: parent.width
                        horizontalAlignment: Text.AlignHCenter
                        text: rewards.nextGifts
                        color: Style.quietText
                    }
                }
                DailyRewardRow {
                    id: rewards
                    width: parent.width
                    height: gifts.height
                    itemContent: gifts
                    itemFile: Qt.resolvedUrl("DailyReward.qml")

                    FlexibleGridLayoutGroup {
                        id: gifts
                        width: parent.width
                        columns: 3
                        spacing: Style.gap
                        layoutDirection: Qt.RightToLeft
                    }
                }
            }
            TitleText {
                id: offersTitle
                width: parent.width
                TextTranslator { textId: "lbl_offers" }
            }
            Column {
                id: offers
                width: parent.width
                spacing: Style.space
            }
        }
    }
}
