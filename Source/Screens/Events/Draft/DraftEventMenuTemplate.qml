import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

DraftEventMenu {
    id: menu

    component Tab: OptionButton {
        property int page
        width: menu.width / 2 - Style.space
        selected: tabs.activeIndex === page
        sound: Sounds.swipe
        onClicked: if (!selected) menu.OpenTab(page)
    }
    component Chip: Rectangle {
        id: chip
        property alias text: label.text
        property real share: 0.27
        property color ink: runs ? Style.gold : Style.text
        // The number is counting up or down.
        property bool runs: false
        width: share * (cup.width - 2 * Style.gap)
        height: 92
        radius: height / 2
        color: Qt.alpha(Style.well, 0.8)
        border { width: runs ? 2 * Style.hairline : 0; color: Style.gold }
        Animator {
            AnimatorState { when: !chip.runs; Track { target: chip; property: "scale"; TrackKey { value: 1.0 } } }
            AnimatorState {
                when: chip.runs
                loops: true
                Track {
                    target: chip
                    property: "scale"
                    TrackKey { at: 0; value: 1.0 }
                    TrackKey { at: 0.2; value: 1.05; easing.type: Easing.OutQuad }
                    TrackKey { at: 0.4; value: 1.0; easing.type: Easing.InQuad }
                }
            }
        }
        ShortText {
            id: label
            anchors { fill: parent; leftMargin: Style.gap; rightMargin: Style.gap }
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 22
            color: chip.ink
            font.pixelSize: Style.smallSize
        }
    }
    component GoldenText: RtlText {
        anchors.verticalCenter: parent.verticalCenter
        color: Style.goldPlate.text
        font { family: Style.titleFont; pixelSize: 80 }
    }
    // The one thing to do next.
    component GoldenButton: BaseButton {
        id: golden

        property string textId
        property alias direction: face.layoutDirection
        default property alias content: face.data

        width: 680
        height: 200
        pushScale: 0.95
        sound: Sounds.click

        Plate {
            anchors.fill: parent
            colors: Style.goldPlate
            radius: Style.largeRadius
            look: golden.look
            Row {
                id: face
                anchors.centerIn: parent
                layoutDirection: Qt.RightToLeft
                spacing: Style.space
                GoldenText { TextTranslator { textId: golden.textId } }
            }
        }
    }
    // Shown when there is nothing to do.
    component StageNotice: Notice {
        id: notice
        property string textId
        width: stages.width
        height: stages.height
        file: "Battle/Draft"
        TextTranslator { textId: notice.textId }
    }
    component Star: CardCell {
        anchors.centerIn: parent
        detail: 1.25
    }
    // Beside the back button.
    component FootButton: TextButton {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
    }

    anchors.fill: parent
    virtualLocation: 2
    backBehaviour: Menu.Custom
    survivesDetours: true
    transitionAnimator: SlideTransition {}
    tabState: tabs
    menuState: stages
    activeState: active
    payButton: pay
    playButton: play
    standing: place
    leaderboardView: table
    picksRoot: picks
    opensNext: [Qt.resolvedUrl("DraftPicks.qml")]
    deckView: deck
    stars: [middleStar, rightStar, leftStar]

    DraftStanding { id: place }
    TitleLine {
        id: title
        // While it is hidden, what lies below moves up.
        anchors { top: parent.top; topMargin: Style.economyBarHeight + Style.gap - (visible ? 0 : height); horizontalCenter: parent.horizontalCenter }
        width: parent.width - 2 * Style.margin
        visible: !menu.drafts
        text: menu.title
    }
    Row {
        id: tabButtons
        anchors { horizontalCenter: parent.horizontalCenter; top: title.bottom }
        visible: !menu.summary && !menu.drafts
        height: visible ? Style.touchHeight : 0
        layoutDirection: Qt.RightToLeft
        Tab { objectName: "CupTab"; page: 0; TextTranslator { textId: "lbl_draft_cup" } }
        Tab { objectName: "TableTab"; page: 1; TextTranslator { textId: "lbl_draft_table" } }
    }
    Row {
        id: chips
        anchors { horizontalCenter: parent.horizontalCenter; top: tabButtons.bottom; topMargin: Style.gap }
        visible: !menu.drafts
        height: visible ? 92 : 0
        layoutDirection: Qt.RightToLeft
        spacing: Style.gap
        Chip {
            property string summary
            share: 0.46
            text: menu.summary ? summary : menu.timeLabel + " " + menu.time
            TextTranslator { textId: "draft_home_notif_result"; property: "summary" }
        }
        Chip { visible: menu.hasPlace; text: place.rank; runs: place.runs }
        Chip { visible: menu.hasPlace; text: place.score; runs: place.runs }
    }
    BooleanObjectGroup {
        id: tabs
        booleanObjects: [
            BooleanObject { trueState: cup },
            BooleanObject { trueState: tablePage }
        ]
    }
    Item {
        id: tablePage
        anchors { left: cup.left; right: cup.right; top: cup.top; bottom: parent.bottom }

        LeaderboardView {
            id: table
            objectName: "Table"
            anchors.fill: parent
            horizontal: false
            clip: true
            defaultItemSize: 132
            bottomPadding: Style.touchHeight + Style.margin
            itemTemplate: Component { LeaderboardRow {} }
            emptyStateUI: noTable
        }
        ListEdges { list: table; window: menu; colors: PlateColors { top: Style.dusk; bottom: Style.haze } }
        Notice {
            id: noTable
            anchors { fill: table; bottomMargin: back.height }
            file: "Battle/Draft"
            TextTranslator { textId: menu.hasTable ? "msg_table_empty" : "lbl_loading" }
        }
    }
    BackButton {
        id: back
        FootButton { objectName: "PrizesButton"; visible: tabs.activeIndex === 1; onClicked: menu.OpenRewardInfo(); TextTranslator { textId: "title_draft_rewards" } }
        FootButton { objectName: "DeckButton"; visible: tabs.activeIndex === 0 && stages.currentPage === 4; onClicked: menu.OpenDeckView(); TextTranslator { textId: "lbl_draft_deck" } }
    }
    Item {
        id: cup
        anchors { left: parent.left; right: parent.right; top: chips.bottom; bottom: back.top; margins: Style.space; bottomMargin: 0 }

        // On page 1, "Idle": cards that the player can get. On page 4, "Active": the best ones of the deck.
        Item {
            id: poster
            readonly property Item words: stages.currentPage === 1 ? promise : lives
            width: parent.width
            height: words.y
            visible: stages.currentPage === 1 || stages.currentPage === 4
            Rays { anchors.centerIn: parent; width: 1.1 * parent.width; opacity: 0.7 }
            Item {
                anchors.centerIn: parent
                scale: Math.min(parent.width / 930, parent.height / 560)
                Star { id: leftStar; anchors { horizontalCenterOffset: -280; verticalCenterOffset: 40 } rotation: -12 }
                Star { id: rightStar; anchors { horizontalCenterOffset: 280; verticalCenterOffset: 40 } rotation: 12 }
                Star { id: middleStar; scale: 1.25 }
            }
        }
        PageSelector {
            id: stages
            anchors.fill: parent

            StageNotice { objectName: "PreStart"; textId: "msg_draft_pre_start" }
            Item {
                objectName: "Idle"
                width: stages.width
                height: stages.height

                BodyText {
                    id: promise
                    anchors { bottom: pay.top; bottomMargin: Style.space }
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    TextTranslator { textId: "msg_draft_promise" }
                }
                GoldenButton {
                    id: pay
                    objectName: "PayButton"
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    textId: "lbl_draft_enter"

                    GoldenText { verticalAlignment: Text.AlignTop; text: menu.cost }
                    Picture {
                        anchors.verticalCenter: parent.verticalCenter
                        width: 92
                        height: 92
                        source: menu.costIcon
                        asynchronous: true
                        mipmap: false
                        sourceSize.width: Math.ceil(width * Style.sharpness)
                    }
                }
            }
            StageNotice { objectName: "IdleFinished"; textId: "msg_draft_closed" }
            Item { id: picks; objectName: "Draft"; width: stages.width; height: stages.height }
            Item {
                objectName: "Active"
                width: stages.width
                height: stages.height

                Column {
                    id: lives
                    anchors { bottom: active.top; bottomMargin: Style.space }
                    width: parent.width
                    spacing: Style.gap

                    TitleText { width: parent.width; text: menu.caption; color: Style.text }
                    Row {
                        anchors.horizontalCenter: parent.horizontalCenter
                        layoutDirection: Qt.RightToLeft
                        spacing: Style.gap
                        Chip { share: menu.playCount ? 0.3 : 0.5; visible: text !== ""; text: menu.lostCount; ink: menu.losses < menu.lossLimit ? Style.text : Style.danger }
                        // A ball for each defeat that is allowed. A pale ball is a defeat.
                        Repeater {
                            model: menu.lostCount ? menu.lossLimit : 0
                            Item {
                                required property int index
                                width: 92
                                height: 92
                                Drawing { width: parent.width; file: "Ball"; opacity: parent.index < menu.losses ? 0.25 : 1 }
                                Drawing { anchors.centerIn: parent; width: 80; file: "Close"; visible: parent.index < menu.losses }
                            }
                        }
                        Chip { share: menu.lostCount ? 0.3 : 0.5; visible: text !== ""; text: menu.playCount }
                    }
                }
                PageSelector {
                    id: active
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    width: 680
                    height: currentPage === 0 ? 200 : 0

                    Item {
                        objectName: "Normal"
                        width: active.width
                        height: active.height
                        GoldenButton {
                            id: play
                            objectName: "PlayButton"
                            textId: "lbl_battle"
                            direction: Qt.LeftToRight
                            Opens.screen: "MatchMakingMenu"
                            Drawing { anchors.verticalCenter: parent.verticalCenter; width: 116; file: "Ball" }
                        }
                    }
                    Item { objectName: "Expired" }
                }
            }
            StageNotice { objectName: "Finished"; textId: "msg_draft_finished" }
        }
    }
    DraftDeck { id: deck; objectName: "DeckView"; anchors.fill: parent }
}
