import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The player's cards, and beside them the deck that they go into.
NewDeckBuilderMenu {
    id: menu

    // Gold while the list isn't in its default state.
    component ListButton: IconButton {
        id: button

        property bool modified: false

        width: 104
        pushScale: 0.94
        colors: modified ? Style.goldPlate : Style.bluePlate
        plate.radius: 30
        drawing.width: 62
        BadgeDot {
            anchors { right: parent.right; top: parent.top; margins: -14 }
            visible: button.modified
        }
    }

    anchors.fill: parent
    virtualLocation: 2
    backBehaviour: Menu.Custom
    transitionAnimator: SlideTransition { id: transition }
    opensNext: ["DigitalCardInspectPopup", "DigitalCardSortPopup", "DigitalCardFilterPopup"]
    libraryGridView: library
    deckOptionGroup: decks
    mainSelector: pages
    deckInfo: panel
    deckView: deckPage
    sideBar: sideBar
    sideBarMinimizeButton: panel.minimizeButton
    sideBarReopenButton: reopen
    completeSound: Sounds.deckComplete
    cardFlight: Component {
        CardFlight {
            anchors.fill: parent
            visible: menu.visible
            // It leaves together with the menu.
            transform: transition.shift
            card: flyingCard
            landingSound: Sounds.deckCard
            CardCell { id: flyingCard; enabled: false }
        }
    }

    PageSelector {
        id: pages
        objectName: "Pages"
        anchors { fill: parent; topMargin: Style.economyBarHeight + Style.gap; bottomMargin: Style.tabBarHeight }
        defaultPage: 0

        Item {
            objectName: "Library"
            anchors.fill: parent

            Item {
                id: sideBar
                anchors.fill: parent

                OptionGroup {
                    id: decks
                    x: Style.gap
                    width: parent.width - 2 * x
                    height: 104
                    content: deckRow
                    optionTemplate: Component { OptionButton { width: decks.width / 5; letterSize: Style.textSize } }
                    Row {
                        id: deckRow
                        layoutDirection: Qt.RightToLeft
                    }
                }
                DeckPanel {
                    id: panel
                    anchors { left: parent.left; leftMargin: Style.gap; top: decks.bottom; topMargin: Style.gap; bottom: parent.bottom; bottomMargin: Style.gap }
                    width: 288
                }
            }
            Item {
                objectName: "Cards"
                anchors { right: parent.right; rightMargin: Style.gap; top: parent.top; bottom: parent.bottom }
                anchors.topMargin: menu.hasSideBar ? decks.height + Style.gap : 0
                width: parent.width - 2 * Style.gap - (menu.hasSideBar ? panel.width + Style.gap : 0)

                Item {
                    id: head
                    width: parent.width
                    height: 104

                    RtlText {
                        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                        color: Style.quietText
                        font { family: Style.titleFont; pixelSize: 46 }
                        TextTranslator { textId: "lbl_my_cards" }
                    }
                    RtlText {
                        anchors.centerIn: parent
                        verticalAlignment: Text.AlignTop
                        text: menu.libraryStat
                        color: Style.text
                        font { family: Style.titleFont; pixelSize: 46 }
                    }
                    Row {
                        anchors.verticalCenter: parent.verticalCenter
                        spacing: 12
                        ListButton { id: reopen; visible: false; file: "Deck" }
                        ListButton { id: filter; file: "Collection/Filter"; modified: buttons.isFilterModified }
                        ListButton { id: sort; file: "Collection/Sort"; modified: buttons.isSortModified }
                    }
                    CardListButtons {
                        id: buttons
                        filterButton: filter
                        sortButton: sort
                        backToTopButton: backToTop
                    }
                }
                RecyclingDigitalCardCollectionView {
                    id: library
                    objectName: "Grid"
                    // Leaves room for the marks of new cards, which stick out of their cells.
                    anchors { fill: parent; leftMargin: -sidePadding; rightMargin: -sidePadding; topMargin: head.height }
                    columns: menu.hasSideBar ? 3 : 4
                    aspectRatio: 1.4
                    spacing: 12
                    sidePadding: 8
                    topPadding: Style.gap
                    // The last row can be scrolled clear of the button.
                    bottomPadding: backToTop.height + 2 * Style.gap
                    keptItems: 60
                    buttons: buttons
                    itemFile: Qt.resolvedUrl("LibraryCard.qml")
                    ScrollBar { objectName: "ScrollBar" }
                }
                LazyLoader {
                    objectName: "NothingFound"
                    anchors.fill: library
                    shown: library.findsNothing
                    sourceComponent: Notice { file: "Deck"; TextTranslator { textId: "msg_no_card_found" } }
                }
                ListButton {
                    id: backToTop
                    anchors { right: parent.right; bottom: parent.bottom; margins: Style.gap }
                    file: "Collection/Arrow"
                    rotation: 90
                }
            }
        }
        Item {
            objectName: "Deck"
            anchors.fill: parent
            DeckSlots { id: deckPage; anchors.fill: parent }
        }
    }
}
