import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

LotteryMenu {
    id: menu

    // From 0, invisible, to 1, in its place.
    property real arrival: 1

    // A page of the menu, under its title.
    component Page: Item {
        width: pages.width
        height: pages.height
    }
    component Words: BodyText {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
    // At the bottom.
    component FootButton: TextButton {
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
        width: Math.min(implicitWidth, parent.width - 2 * (Style.touchHeight + Style.space))
    }

    anchors.fill: parent
    virtualLocation: 2
    backBehaviour: Menu.Custom
    noGenericTransitionAnim: true
    showsNavigationBar: false
    menuState: pages
    mainPageState: main.stage
    bottomActionState: main.actions
    chanceGroupState: main.chanceGroup
    chances: main.chances
    history: rows
    ownWin: won
    topWinnerViews: [first, second, third]
    menuAnimator: motion

    // Keeps touches from the menu behind, which is visible during the exit animation.
    PointerItem { anchors.fill: parent }

    Item {
        anchors { fill: parent; topMargin: Style.economyBarHeight + Style.gap; leftMargin: Style.space; rightMargin: Style.space; bottomMargin: Style.space }
        opacity: menu.arrival
        transform: Translate { y: 120 * (1 - menu.arrival) }

        TitleLine {
            id: title
            property string history
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 2 * (Style.touchHeight + Style.gap)
            height: 124
            smallest: Style.smallSize
            text: pages.currentPage === 3 ? history : menu.title
            TextTranslator { textId: "lbl_lottery_history"; property: "history" }
        }
        // Beside the title, where they cover no words in the banner.
        Drawing {
            anchors { left: parent.left; verticalCenter: title.verticalCenter }
            width: Style.iconSize
            visible: menu.partners && pages.currentPage < 3
            file: "Partners/Films"
        }
        IconButton {
            objectName: "DescButton"
            anchors { right: parent.right; verticalCenter: title.verticalCenter }
            visible: menu.description !== "" && pages.currentPage === 1
            file: "Home/News"
            drawing.width: 0.6 * width
            onClicked: menu.ShowDesc()
        }
        PageSelector {
            id: pages
            anchors { left: parent.left; right: parent.right; top: title.bottom; topMargin: Style.gap; bottom: parent.bottom }

            Page { objectName: "None" }
            LotteryMainPage {
                id: main
                objectName: "Main"
                width: pages.width
                height: pages.height
                menu: menu
            }
            Page {
                objectName: "Desc"
                LotteryPoster {
                    id: poster
                    readonly property real room: parent.height - Style.touchHeight - Style.space
                    y: Math.max(0, (room - height - Style.space - words.height - 2 * Style.margin) / 2)
                    width: parent.width
                    menu: menu
                }
                Panel {
                    anchors { top: poster.bottom; topMargin: Style.space }
                    width: parent.width
                    height: Math.min(words.height + 2 * Style.margin, poster.room - y)
                    ScrollView {
                        id: description
                        anchors { fill: parent; margins: Style.margin }
                        clip: true
                        horizontal: false
                        BodyText { id: words; width: description.width; text: menu.description }
                    }
                }
            }
            Page {
                objectName: "History"
                LotteryHistoryList {
                    id: rows
                    objectName: "HistoryList"
                    anchors { fill: parent; bottomMargin: Style.touchHeight + Style.space }
                    clip: true
                    horizontal: false
                    itemTemplate: LotteryHistoryRow {}
                    Column { width: rows.width; spacing: Style.gap }
                }
                Notice { anchors.fill: rows; visible: rows.isEmpty; file: "Economy/Lottery"; TextTranslator { textId: "msg_lottery_no_history" } }
            }
            Page {
                objectName: "Won"
                Particles {
                    anchors { fill: parent; margins: -Style.space }
                    colors: [Style.gold, Style.goldLight, Style.green, Style.danger, Style.ice]
                    count: 70
                    size: 20
                    rise: -260
                    spin: 0.6
                }
                LotteryWinnerView {
                    id: won
                    anchors { fill: parent; bottomMargin: Style.touchHeight + Style.space }
                    Column {
                        anchors.centerIn: parent
                        width: parent.width
                        spacing: Style.space
                        TitleText { width: parent.width; font.pixelSize: 110; TextTranslator { textId: "title_won_prize" } }
                        Item {
                            width: parent.width
                            height: 460
                            Rays { id: rays; anchors.centerIn: parent; width: 900 }
                            Drawing { id: cup; anchors.centerIn: parent; width: 380; file: "Economy/Trophy" }
                        }
                        TitleText { id: prize; width: parent.width; color: Style.text; font.pixelSize: 100; text: won.prize }
                        RtlText {
                            width: parent.width
                            horizontalAlignment: Text.AlignHCenter
                            fontSizeMode: Text.HorizontalFit
                            minimumPixelSize: Style.smallSize
                            text: won.realName
                            color: Style.gold
                            font { family: Style.titleFont; pixelSize: Style.titleSize }
                        }
                        Words { visible: won.userName !== won.realName; color: Style.quietText; text: won.userName }
                        Words { TextTranslator { textId: "olvexshow_won_popup_desc" } }
                    }
                }
                FootButton { objectName: "WinnersButton"; onClicked: menu.ShowWinners(); TextTranslator { textId: "lbl_lottery_winners" } }
            }
            Page {
                objectName: "TopWinners"
                Column {
                    readonly property real growth: Math.min(1.4, (parent.height - Style.touchHeight - 5 * Style.margin) / 940)
                    anchors { verticalCenter: parent.verticalCenter; verticalCenterOffset: -Style.touchHeight / 2 }
                    width: parent.width
                    spacing: Style.margin
                    LotteryWinnerPlate { id: first; objectName: "FirstWinner"; place: 1; growth: parent.growth; width: parent.width }
                    LotteryWinnerPlate { id: second; place: 2; growth: parent.growth; width: parent.width }
                    LotteryWinnerPlate { id: third; place: 3; growth: parent.growth; width: parent.width }
                }
                FootButton { objectName: "AllWinnersButton"; onClicked: menu.ShowAllWinners(); TextTranslator { textId: "lbl_lottery_history" } }
            }
        }
        IconButton {
            objectName: "ReturnButton"
            anchors { left: parent.left; bottom: parent.bottom }
            file: "Collection/Arrow"
            drawing.rotation: 180
            onClicked: menu.OnReturnButtonClick()
        }
    }

    Animator {
        id: motion

        component Arrival: Move { target: menu; property: "arrival"; end: 0.3; easing.type: Easing.OutCubic }
        // A name leaps out of the drum.
        component Leap: Move { property: "drawn"; end: start + 0.35; easing.type: Easing.OutBack }

        AnimatorState { name: "Idle" }
        AnimatorState {
            name: "NormalIntro"
            duration: 1.4
            Arrival {}
        }
        AnimatorState {
            name: "WinnerIntro"
            Arrival {}
            ClipEvent { at: 0.25; onReached: me.Play() }
            Move { target: cup; property: "scale"; start: 0.3; end: 0.75; easing.type: Easing.OutBack }
            Move { target: rays; property: "scale"; start: 0.45; end: 0.9; easing.type: Easing.OutBack }
            Move { target: prize; property: "scale"; start: 0.9; end: 1.25; easing.type: Easing.OutBack }
        }
        // The first prize comes last.
        AnimatorState {
            name: "TopWinnersIntro"
            Leap { target: third; start: 0.2 }
            ClipEvent { at: 0.2; onReached: drawnName.Play() }
            Leap { target: second; start: 1.1 }
            ClipEvent { at: 1.1; onReached: drawnName.Play() }
            Leap { target: first; start: 2.3 }
            ClipEvent { at: 2.3; onReached: firstName.Play() }
        }
        AnimatorState {
            name: "NormalOutro"
            Move { target: menu; property: "arrival"; from: 1; to: 0; end: 0.25; easing.type: Easing.InCubic }
            ClipEvent { at: 0.27; onReached: menu.Close() }
        }
    }
    Sound { id: drawnName; clips: ["Sounds/Drawn.ogg"] }
    Sound { id: firstName; clips: ["Sounds/DrawnFirst.ogg"] }
    Sound { id: me; clips: ["Sounds/DrawnMe.ogg"] }
}
