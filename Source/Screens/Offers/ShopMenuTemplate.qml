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
    offersHeader: offersTitle
    offersRoot: offers
    parallaxAnimator: parallax
    bannerAnimator: banner
    bannerTexts: [
        ShopBannerText { textId: "shop_banner_welcome" },
        ShopBannerText { textId: "shop_banner_offer"; condition: ShopBannerText.HasOffer },
        ShopBannerText { textId: "shop_banner_again" }
    ]

    Drawing {
        id: lights
        anchors.horizontalCenter: parent.horizontalCenter
        y: Style.economyBarHeight
        width: parent.width
        file: "Floodlights"
        opacity: 0.5

        Animator {
            id: parallax
            layers: AnimatorLayer {
                name: "Parallax"
                weight: 0
                Track { target: lights; property: "y"; TrackKey { value: Style.economyBarHeight - 0.3 * lights.height } }
            }
        }
    }
    ScrollView {
        id: list
        anchors { fill: parent; topMargin: Style.economyBarHeight + Style.gap; bottomMargin: Style.tabBarHeight }
        clip: true
        horizontal: false

        Column {
            x: Style.space
            width: list.width - 2 * x
            topPadding: Style.space
            bottomPadding: Style.section
            spacing: Style.margin

            // Texts take turns on it.
            Plate {
                width: parent.width
                height: 300
                radius: Style.largeRadius
                colors: Style.greenPlate

                Drawing {
                    anchors.centerIn: bag
                    width: 270
                    file: "Rays"
                    opacity: 0.5
                }
                Drawing {
                    id: bag
                    anchors { left: parent.left; leftMargin: Style.margin; verticalCenter: parent.verticalCenter }
                    width: 200
                    file: "Shop"
                }
                Item {
                    anchors { left: bag.right; right: parent.right; top: parent.top; bottom: parent.bottom; margins: Style.space }
                    clip: true

                    RtlText {
                        id: slogan
                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width
                        horizontalAlignment: Text.AlignHCenter
                        wrapMode: Text.Wrap
                        text: shop.bannerText
                        color: Style.greenPlate.text
                        font { family: Style.titleFont; pixelSize: 68 }
                    }
                }
                Animator {
                    id: banner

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
                width: parent.width
                spacing: Style.space
                TitleText { width: parent.width; TextTranslator { textId: "lbl_gem_packs" } }
                CardSetShelf { x: -Style.space; width: list.width; payByGem: true }
            }
            Column {
                width: parent.width
                spacing: Style.space
                TitleText { width: parent.width; TextTranslator { textId: "lbl_daily_gifts" } }
                DailyRewardRow {
                    width: parent.width
                    height: gifts.height
                    itemContent: gifts
                    itemTemplate: DailyReward { width: gifts.cellWidth }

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
