import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// The deck beside the library: how complete it is, what it is worth, and who is in it.
DeckInfoPanel {
    id: deck

    property alias minimizeButton: minimize

    component Average: Row {
        property string picture
        property string value

        layoutDirection: Qt.RightToLeft
        spacing: 4
        Drawing { anchors.verticalCenter: parent.verticalCenter; width: 44; file: parent.picture }
        ShortText {
            anchors.verticalCenter: parent.verticalCenter
            width: 70
            horizontalAlignment: Text.AlignHCenter
            text: parent.value
            font.pixelSize: 34
        }
    }

    // How many of the required cards the deck has: "12/19", or a check mark when it has all.
    component Counter: Item {
        id: counter

        property string picture
        property int count
        property int places
        readonly property bool isComplete: count === places

        width: (parent.width - parent.spacing) / 2
        height: 64

        Rectangle {
            anchors.fill: parent
            radius: 20
            color: counter.isComplete ? Style.greenPlate.lip : Style.well
            border { width: Style.hairline; color: counter.isComplete ? Style.green : Style.danger }
        }
        Drawing {
            anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
            width: 46
            file: counter.picture
        }
        RtlText {
            anchors { left: parent.left; leftMargin: 8; right: parent.right; rightMargin: 56; verticalCenter: parent.verticalCenter }
            horizontalAlignment: Text.AlignHCenter
            visible: !counter.isComplete
            text: counter.count + "/" + counter.places
            color: Style.text
            fontSizeMode: Text.HorizontalFit
            font { family: Style.titleFont; pixelSize: 36 }
        }
        Drawing {
            anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
            visible: counter.isComplete
            width: 44
            file: "Check"
        }
    }

    // One of the attributes that most cards of the deck have: its icon, how many cards have it, and their average
    // assist.
    component Leader: Column {
        property var item

        width: parent.width / 3
        opacity: item.shown ? 1 : 0
        Rectangle {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 66
            height: width
            radius: width / 2
            color: Style.well
            border { width: 4; color: item.color }
            CardIcon { anchors.centerIn: parent; width: 46; source: item.icon }
            Rectangle {
                x: -10
                y: -6
                width: 38
                height: width
                radius: width / 2
                color: Style.well
                border { width: 4; color: item.color }
                RtlText {
                    anchors.centerIn: parent
                    text: item.count
                    color: Style.text
                    font { family: Style.titleFont; pixelSize: 30 }
                }
            }
        }
        ShortText {
            anchors.horizontalCenter: parent.horizontalCenter
            text: "+" + item.ratio
            font.pixelSize: 30
        }
    }

    goalKeeperStack: keeper
    attributeStacks: [control, speed, accuracy, power, leadership]
    scrollView: list
    maximizeButton: open

    Panel {
        id: board
        anchors.fill: parent
        radius: Style.radius

        Column {
            id: head
            x: Style.gap / 2
            y: Style.gap / 2
            width: parent.width - 2 * x
            spacing: 10

            BaseButton {
                id: minimize
                width: parent.width
                height: 100
                sound: Sounds.swipe
                Drawing { anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter } width: 56; file: "Collection/Arrow" }
                RtlText {
                    anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
                    text: deck.deckName
                    color: Style.gold
                    font { family: Style.titleFont; pixelSize: 46 }
                }
            }
            Row {
                width: parent.width
                spacing: 8
                layoutDirection: Qt.RightToLeft
                Counter { picture: "Cards/tt-GoalKeeper"; count: deck.hasGoalKeeper ? 1 : 0; places: 1 }
                Counter { picture: "Collection/Shirt"; count: deck.playerCount; places: deck.playerPlaces }
            }
            Item {
                width: parent.width
                height: 252

                Column {
                    width: parent.width
                    visible: !deck.isEmpty
                    spacing: 18
                    Grid {
                        anchors.horizontalCenter: parent.horizontalCenter
                        columns: 2
                        layoutDirection: Qt.RightToLeft
                        columnSpacing: 12
                        rowSpacing: 2
                        Average { picture: "Cards/gn-Energy"; value: deck.statistics.energy }
                        Average { picture: "Cards/gn-Attack"; value: deck.statistics.attack }
                        Average { picture: "Cards/gn-PA"; value: deck.statistics.assist }
                        Average { picture: "Cards/gn-Defense"; value: deck.statistics.defense }
                    }
                    Row {
                        width: parent.width
                        layoutDirection: Qt.RightToLeft
                        Leader { item: deck.statistics.left }
                        Leader { item: deck.statistics.middle }
                        Leader { item: deck.statistics.right }
                    }
                }
            }
        }
        LazyLoader {
            anchors { left: head.left; right: head.right; verticalCenter: list.verticalCenter; verticalCenterOffset: -Style.section }
            shown: deck.isEmpty
            sourceComponent: Column {
                spacing: Style.space
                Drawing { anchors.horizontalCenter: parent.horizontalCenter; width: 200; file: "Collection/Shirt" }
                BodyText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    TextTranslator { textId: "lbl_deck_empty" }
                }
            }
        }
        ScrollView {
            id: list
            anchors { left: head.left; right: head.right; top: head.bottom; topMargin: 8; bottom: open.top; bottomMargin: 8 }
            horizontal: false
            clip: true

            Column {
                width: list.width
                spacing: 6
                DeckStack { id: keeper; picture: "Cards/tt-GoalKeeper"; color: Style.gold }
                DeckStack { id: control; picture: "Cards/pa-Control"; color: deck.attributeColors[0] }
                DeckStack { id: speed; picture: "Cards/pa-Speed"; color: deck.attributeColors[1] }
                DeckStack { id: accuracy; picture: "Cards/pa-Accuracy"; color: deck.attributeColors[2] }
                DeckStack { id: power; picture: "Cards/pa-Power"; color: deck.attributeColors[3] }
                DeckStack { id: leadership; picture: "Cards/pa-Leadership"; color: deck.attributeColors[4] }
            }
        }
        ListEdges { list: list; window: board }
        TextButton {
            id: open
            anchors { left: head.left; right: head.right; bottom: parent.bottom; bottomMargin: Style.gap / 2 }
            height: 100
            TextTranslator { textId: "lbl_deck_open" }
        }
    }
}
