import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

HomeMenu {
    id: home

    // A round button at the side, which leads to another screen.
    component SideButton: IconButton {
        id: side

        property string textId

        width: 1.4 * Style.iconSize
        height: width + Style.space + 1.5 * Style.gap
        plate { height: width; radius: width / 2; anchors.verticalCenterOffset: (width - height) / 2 }
        drawing.width: 0.85 * Style.iconSize

        RtlText {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            color: Style.text
            style: Text.Outline
            styleColor: Style.night
            font { family: Style.titleFont; pixelSize: 38 }
            TextTranslator { textId: side.textId }
        }
    }

    // A red label on a button, which tells what is new there.
    component News: Rectangle {
        property alias text: words.text

        anchors { right: parent.left; rightMargin: -Style.gap; top: parent.top }
        width: words.implicitWidth + Style.space
        height: 62
        visible: text !== ""
        radius: height / 2
        color: Style.redPlate.bottom
        ShortText {
            id: words
            anchors.centerIn: parent
            font.pixelSize: Style.smallSize
        }
    }

    // A line of the small menu.
    component MenuLine: BaseButton {
        id: line

        property string picture
        property string textId

        width: menuPanel.width - 2 * Style.gap
        height: Style.touchHeight
        sound: Sounds.click

        Drawing {
            anchors { right: parent.right; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
            file: line.picture
            width: 0.7 * Style.iconSize
        }
        ShortText {
            anchors { right: parent.right; rightMargin: Style.space * 2 + 0.7 * Style.iconSize; verticalCenter: parent.verticalCenter }
            TextTranslator { textId: line.textId }
        }
    }

    // A line for developers, hidden until `ShowHiddenButtons`.
    component DeveloperLine: TextButton {
        visible: false
        width: menuPanel.width - 2 * Style.gap
    }

    anchors.fill: parent
    virtualLocation: 1
    introAfter: "LoginMenu"
    backBehaviour: Menu.RequestQuit
    transitionAnimator: SlideTransition {}
    opensNext: [
        "GalleryMenu", "CardSetPurchasePopup", "VipRoadMenu",
        "ShopMenu", ...Array(6).fill(Qt.resolvedUrl("DailyReward.qml")),
        "LevelRoadProfileMenu", ...Array(5).fill(Qt.resolvedUrl("LevelRow.qml")), ...Array(4).fill(Qt.resolvedUrl("LevelReward.qml")),
        ...Array(2).fill(Qt.resolvedUrl("ContestTile.qml"))
    ]
    battleButton: battle
    academyButton: academy
    lotteryButton: lottery
    draftEventButton: draft
    olvexShowButton: show
    promotionButton: promotion
    ageButton: present
    scenarioButton: scenarios
    spectateButton: recordedMatches
    digiKalaButton: partnerShop
    trophyRoadPreview: preview

    ProfileBar {
        id: profile
        objectName: "ProfileButton"
        anchors { right: parent.right; top: parent.top; rightMargin: Style.space; topMargin: Style.economyBarHeight + Style.gap }
        userName: home.userName
        levelName: home.levelName
        avatar: home.avatar
        hasReward: home.hasClaimableReward
        Opens.screen: "LevelRoadProfileMenu"
        onClicked: home.GoTo(Opens.screen)
    }

    // The arena, and the progress in it
    BaseButton {
        objectName: "TrophyRoadButton"
        anchors { horizontalCenter: parent.horizontalCenter; top: profile.bottom; topMargin: Style.gap }
        width: parent.width - 2 * Style.space
        height: shelf.y - y
        pushScale: 0.98
        sound: Sounds.click
        Opens.screen: "TrophyRoadMenu"
        onClicked: home.GoTo(Opens.screen, false)

        HomeArena { id: preview; anchors.fill: parent; leftRoom: chest.width; sideRoom: present.width }
    }

    CardSetShelf {
        id: shelf
        width: parent.width
        anchors { bottom: battle.top; bottomMargin: Style.gap }
    }

    IdleIndicator {
        id: chest
        width: 176
        anchors { left: parent.left; leftMargin: Style.space; bottom: shelf.top; bottomMargin: Style.space }
    }

    // Buttons at both sides, which open events, gifts and offers
    Column {
        anchors { left: parent.left; leftMargin: Style.space; top: burger.bottom; topMargin: Style.space }
        spacing: Style.gap / 2
        // The small menu lies over them.
        opacity: menuCatcher.visible ? 0 : 1
        SideButton { id: present; file: "Home/Present"; textId: "lbl_present"; onClicked: home.OpenAgePopup() }
        SideButton { id: academy; file: "Ball"; textId: "lbl_academy"; Opens.screen: "AcademyPopup"; onClicked: home.GoTo(Opens.screen) }
    }
    Column {
        anchors { right: parent.right; rightMargin: Style.space; top: burger.bottom; topMargin: Style.space }
        spacing: Style.gap / 2
        SideButton {
            id: draft
            file: "Cards"
            textId: "lbl_draft"
            Opens.screen: "DraftEventMenu"
            onClicked: home.GoTo(Opens.screen)
            DraftEventHomeButton { id: draftNews }
            News { text: draftNews.notification }
        }
        SideButton {
            id: show
            file: "Rewards/OlvexShowSeasonalScore"
            textId: "lbl_show"
            Opens.screen: "OlvexShowHubMenu"
            OlvexShowHomeButton { id: showNews }
            News { text: showNews.notification }
        }
        SideButton { id: promotion; file: "Rewards/WorldCupSeasonalScore"; textId: "lbl_promotion"; Opens.screen: "PromotionHubMenu"; onClicked: home.GoTo(Opens.screen) }
        SideButton { id: lottery; file: "Economy/Lottery"; textId: "lbl_lottery"; Opens.screen: "LotteryListPopup"; LotteryLink {} }
        OfferHomeButton {
            id: offers
            width: 1.4 * Style.iconSize
            // The button must end above the progress bar.
            height: width + Style.gap
            sound: Sounds.click
            Opens.screen: "OfferPopup"

            Plate {
                width: parent.width
                height: width
                radius: width / 2
                colors: Style.goldPlate
                look: offers.look
                Drawing { anchors.centerIn: parent; source: offers.icon; width: 0.95 * Style.iconSize }
            }
            Rectangle {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                width: clock.width + Style.space
                height: 50
                radius: height / 2
                visible: offers.time !== ""
                color: Style.redPlate.bottom
                DigitClock { id: clock; anchors.centerIn: parent; text: offers.time; font.pixelSize: 36 }
            }
        }
    }

    // The battle button
    BaseButton {
        id: battle
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.tabBarHeight + Style.margin }
        width: 680
        height: 216
        pushScale: 0.95
        sound: Sounds.click
        Opens.screen: "MatchMakingMenu"

        Plate {
            id: face
            anchors.fill: parent
            colors: Style.goldPlate
            radius: Style.largeRadius
            look: battle.look

            RtlText {
                anchors { centerIn: parent; horizontalCenterOffset: -50 }
                color: Style.goldPlate.text
                font { family: Style.titleFont; pixelSize: 92 }
                TextTranslator { textId: "lbl_battle" }
            }
            Drawing {
                id: ball
                anchors { right: parent.right; rightMargin: 30; verticalCenter: parent.verticalCenter }
                file: "Ball"
                width: 130
            }
        }
        Animator {
            AnimatorState {
                loops: true
                halfRate: true
                Move {
                    target: ball; property: "rotation"
                    to: 360; start: 1.9; end: 3.4; easing.type: Easing.InOutSine
                }
            }
        }
    }

    // The small menu with news, friends and settings
    InnerWindow {
        id: menuCatcher
        anchors.fill: parent
        visible: false
        closeSound: Sounds.close

        BaseButton {
            anchors.fill: parent
            pushScale: 1
            // It isn't seen as a button.
            activeFocusOnTab: false
            onClicked: menuCatcher.Close()
        }
        Panel {
            id: menuPanel
            anchors { left: parent.left; leftMargin: Style.space; top: parent.top; topMargin: burger.y + burger.height + Style.gap }
            width: 420
            height: lines.height + 2 * Style.gap
            radius: Style.radius

            Column {
                id: lines
                anchors.centerIn: parent
                MenuLine {
                    objectName: "NewsButton"
                    picture: "Home/News"
                    textId: "lbl_news"
                    Opens.screen: "NewsPopup"
                    onClicked: home.GoTo(Opens.screen)
                    NewsBadge {
                        anchors { left: parent.left; leftMargin: Style.gap; verticalCenter: parent.verticalCenter }
                        width: newsDot.width
                        height: newsDot.height
                        visual: newsDot
                        BadgeDot { id: newsDot }
                    }
                }
                MenuLine {
                    objectName: "FriendsButton"
                    picture: "Home/Friends"
                    textId: "lbl_friends"
                    Opens.screen: "FriendsPopup"
                    onClicked: home.GoTo(Opens.screen)
                    FriendPendingBadge {
                        anchors { left: parent.left; leftMargin: Style.gap; verticalCenter: parent.verticalCenter }
                        width: friendDot.width
                        height: friendDot.height
                        visual: friendDot
                        BadgeDot { id: friendDot }
                    }
                }
                MenuLine { objectName: "SettingButton"; picture: "Home/Settings"; textId: "lbl_settings"; Opens.screen: "SettingPopup"; onClicked: home.GoTo(Opens.screen) }
                DeveloperLine { id: scenarios; text: "Scenarios"; Opens.screen: "ScenarioPopup"; onClicked: home.GoTo(Opens.screen) }
                DeveloperLine { id: recordedMatches; text: "Recorded matches"; Opens.screen: "SpectatePopup"; onClicked: home.GoTo(Opens.screen) }
                DeveloperLine { id: partnerShop; text: "Partner shop"; Opens.screen: "DigiKalaPopup"; onClicked: home.GoTo(Opens.screen) }
            }
        }
    }
    IconButton {
        objectName: "NewCardButton"
        anchors { left: burger.right; leftMargin: Style.gap; verticalCenter: burger.verticalCenter }
        width: 130
        file: "Home/NewCard"
        drawing.width: 104
        Opens.screen: "VipRoadMenu"
        onClicked: home.GoTo(Opens.screen)

        BadgeDot {
            objectName: "VipBadge"
            anchors { horizontalCenter: parent.right; verticalCenter: parent.top; horizontalCenterOffset: -12; verticalCenterOffset: 12 }
            visible: home.hasVipReward
        }
    }
    BurgerMenuButton {
        id: burger
        anchors { left: parent.left; leftMargin: Style.space; top: parent.top; topMargin: Style.economyBarHeight + Style.gap + 10 }
        width: 130
        height: 130
        menu: menuCatcher
        badge: burgerDot

        IconButton {
            anchors.fill: parent
            file: "Home/Menu"
            drawing.width: 76
            onClicked: burger.Toggle()
        }
        BadgeDot {
            id: burgerDot
            anchors { horizontalCenter: parent.right; verticalCenter: parent.top; horizontalCenterOffset: -12; verticalCenterOffset: 12 }
        }
    }
}
