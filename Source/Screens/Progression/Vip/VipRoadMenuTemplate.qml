import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

VipRoadMenu {
    id: menu

    property real leaving: 0

    component Tab: OptionButton {
        property int page
        width: tabs.width / 3
        letterSize: Style.textSize
        selected: pages.activeIndex === page
        // The menu plays the click itself, when the page has changed.
        sound: null
        onClicked: menu.OpenPage(page)
    }

    anchors.fill: parent
    virtualLocation: -1
    vipMode: true
    backBehaviour: Menu.Custom
    transitionAnimator: SlideTransition {}
    vipRoadView: road
    pageGroup: pages
    tabTransition: transition
    card3DView: card
    redeemUI: redeem
    exitAnimator: exit

    BooleanObjectGroup {
        id: pages
        booleanObjects: [BooleanObject { trueState: redeemPage }, BooleanObject { trueState: roadPage }, BooleanObject { trueState: aboutPage }]
    }
    TabPageTransition {
        id: transition
        pageGroup: pages
        pageAnimators: [redeemPage.motion, roadPage.motion, aboutPage.motion]
    }

    Item {
        anchors { fill: parent; topMargin: Style.economyBarHeight + Style.touchHeight }
        opacity: 1 - menu.leaving
        scale: 1 - 0.1 * menu.leaving

        // A card, and below it the panel for codes. While the player types a code, the panel moves up and the card fades out.
        VipPage {
            id: redeemPage
            property real lift: 0
            Item {
                width: parent.width
                height: redeem.restY - Style.gap
                opacity: 1 - redeemPage.lift
                Card3DView { id: card; anchors.fill: parent }
                Card3DEmbeddedDragInput { anchors.fill: parent; card3DPopup: card }
            }
            RedeemPanel {
                id: redeem
                readonly property real restY: parent.height - height - back.height - Style.gap
                x: Style.space
                y: restY + (Style.space - restY) * redeemPage.lift
                width: parent.width - 2 * x
            }
            Animator {
                AnimatorState {}
                AnimatorState {
                    name: "Up"
                    when: redeem.isWriting
                    Move { target: redeemPage; property: "lift"; end: 0.2; easing.type: Easing.OutCubic }
                }
                AnimatorState {
                    from: ["Up"]
                    when: !redeem.isWriting && !redeem.isPressed
                    Move {
                        target: redeemPage; property: "lift"
                        from: 1; to: 0; end: 0.2; easing.type: Easing.OutCubic
                    }
                }
            }
        }
        VipPage {
            id: roadPage
            VipRoadView {
                id: road
                anchors.fill: parent
                horizontal: false
                spacing: 24
                bottomPadding: Style.section + Style.touchHeight
                defaultItemSize: 200
                levelHeight: 420
                rewardHeight: 200
                levelScorePosition: 60
                levelTemplate: VipLevelRow {}
                rewardTemplate: RoadRewardRow {}
                RoadBars { road: road }
            }
        }
        VipPage {
            id: aboutPage
            Column {
                id: about
                // In the middle between the tabs and the back button.
                y: (back.y - Style.economyBarHeight - Style.touchHeight - height) / 2
                x: Style.margin
                width: parent.width - 2 * x
                spacing: Style.space

                Item {
                    width: parent.width
                    height: crown.height + Style.space
                    Rays { anchors.centerIn: crown; width: 900 }
                    Drawing { id: crown; anchors.horizontalCenter: parent.horizontalCenter; width: 460; file: "Economy/Vip" }
                }
                TitleText { width: parent.width; wrapMode: Text.NoWrap; fontSizeMode: Text.HorizontalFit; minimumPixelSize: 40; TextTranslator { textId: "lbl_vip_about_title" } }
                BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; TextTranslator { textId: "lbl_vip_about" } }
                TextButton {
                    objectName: "shop"
                    anchors.horizontalCenter: parent.horizontalCenter
                    visible: menu.hasShop
                    colors: Style.goldPlate
                    onClicked: menu.OpenOlvexShop()
                    TextTranslator { textId: "lbl_vip_shop" }
                }
            }
        }
    }
    Row {
        id: tabs
        x: Style.space
        y: Style.economyBarHeight
        width: parent.width - 2 * x
        opacity: 1 - menu.leaving
        layoutDirection: Qt.RightToLeft
        Tab { page: 0; TextTranslator { textId: "lbl_vip_redeem" } }
        Tab {
            id: roadTab
            page: 1
            TextTranslator { textId: "lbl_vip_road" }
            BadgeDot {
                objectName: "rewardBadge"
                parent: roadTab.content
                visible: menu.hasClaimableReward
                anchors.verticalCenter: parent.verticalCenter
            }
        }
        Tab { page: 2; TextTranslator { textId: "lbl_vip_what" } }
    }
    BackButton { id: back; sky: Style.vipDusk; opacity: 1 - menu.leaving }
    RoadScore { road: road; picture: "Economy/Vip"; visible: pages.activeIndex === 1; opacity: 1 - menu.leaving }

    Animator {
        id: exit
        AnimatorState { name: "Here" }
        AnimatorState {
            trigger: "Exit"
            Move { target: menu; property: "leaving"; end: menu.exitDelay; easing.type: Easing.InCubic }
        }
    }
}
