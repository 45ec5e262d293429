import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The contents of a contest's menu: its banner, the player's rank and points, and below them the table, the
// winners, or what earns points.
Item {
    id: sheet

    property var menu
    property PlateColors colors
    // The names of two pictures: that of a season's contest, then that of a week's.
    property var emblems
    readonly property string emblem: emblems[sheet.menu.weekly ? 1 : 0]
    readonly property alias stages: stages
    readonly property alias tabs: tabs
    readonly property alias table: table
    readonly property alias winners: winners
    readonly property alias glow: glow

    component Tab: OptionButton {
        property int page
        width: tabButtons.width / 2
        selected: tabs.activeIndex === page
        onClicked: sheet.menu.OpenTab(page)
    }
    component Note: Item {
        property alias textId: words.textId
        width: stages.width
        height: stages.height
        BodyText { anchors.centerIn: parent; width: parent.width; horizontalAlignment: Text.AlignHCenter; lineHeight: 1.1; TextTranslator { id: words } }
    }

    anchors { fill: parent; leftMargin: Style.space; rightMargin: Style.space; topMargin: Style.economyBarHeight + Style.gap }

    Plate {
        id: hero
        readonly property real footHeight: 110

        width: parent.width
        height: 480
        depth: 34
        radius: Style.largeRadius
        colors: sheet.colors

        Item {
            id: picture
            anchors { fill: parent; margins: 2 * Style.hairline; bottomMargin: hero.footHeight }
            clip: true
            Rays { anchors.centerIn: cup; width: 620; opacity: 0.5 }
            Drawing { id: cup; anchors.centerIn: parent; width: 220; file: sheet.emblem }
        }
        // A darker strip for name and time.
        Rectangle {
            anchors { fill: parent; margins: 2 * Style.hairline }
            radius: hero.radius - 2 * Style.hairline
            gradient: Gradient {
                GradientStop { position: picture.height / (picture.height + hero.footHeight); color: "transparent" }
                GradientStop { position: picture.height / (picture.height + hero.footHeight) + 0.001; color: sheet.colors.lip }
            }
        }
        Banner { anchors.fill: picture; radius: hero.radius - 2 * Style.hairline; address: sheet.menu.banner }
        Item {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: Style.space; rightMargin: Style.margin }
            height: hero.footHeight

            TitleLine {
                anchors { right: parent.right; left: timer.visible ? timer.right : parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
                horizontalAlignment: Text.AlignRight
                text: sheet.menu.title
                font.pixelSize: 68
            }
            Rectangle {
                id: timer
                anchors.verticalCenter: parent.verticalCenter
                visible: sheet.menu.time !== ""
                width: timeLeft.implicitWidth + clock.width + 3 * Style.gap
                height: 80
                radius: height / 2
                color: Qt.alpha(Style.well, 0.85)
                Drawing { id: clock; anchors { right: parent.right; rightMargin: Style.gap; verticalCenter: parent.verticalCenter } width: 54; file: "Rewards/Instant" }
                ShortText { id: timeLeft; anchors { right: clock.left; rightMargin: Style.gap / 2; verticalCenter: parent.verticalCenter } text: sheet.menu.time; font.pixelSize: Style.smallSize }
            }
        }
    }
    // The player's rank and points.
    Item {
        id: stand
        anchors { top: hero.bottom; topMargin: Style.gap }
        width: parent.width
        height: 150

        Rectangle { anchors.fill: parent; radius: Style.radius; color: Qt.alpha(Style.well, 0.75); border { width: Style.hairline; color: Style.gold } }
        Item {
            id: glow
            anchors.centerIn: score
            width: 1
            height: 1
            Rays { id: rays; anchors.centerIn: parent; width: 260; opacity: 0.4 }
            Animator {
                AnimatorState { name: "Glow"; loops: true; halfRate: true; Move { target: rays; property: "rotation"; to: 360; end: 12 } }
                AnimatorState {
                    trigger: "Increase"
                    next: "Glow"
                    Track { target: rays; property: "scale"; TrackKey { value: 0.4 } TrackKey { at: 0.4; value: 1.3; easing.type: Easing.OutBack } TrackKey { at: 0.8; value: 1.0 } }
                }
            }
        }
        RtlText {
            anchors { right: parent.right; rightMargin: Style.margin; verticalCenter: parent.verticalCenter }
            text: sheet.menu.rank
            color: Style.text
            font { family: Style.titleFont; pixelSize: 62 }
        }
        Drawing { id: medal; anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter } width: 104; file: sheet.emblem }
        RtlText {
            id: score
            anchors { left: medal.right; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
            text: sheet.menu.score
            color: Style.goldLight
            font { family: Style.titleFont; pixelSize: 88 }
        }
    }
    PageSelector {
        id: stages
        anchors { top: stand.bottom; topMargin: Style.gap }
        width: parent.width
        height: 116

        Row {
            id: tabButtons
            objectName: "Running"
            width: stages.width
            height: stages.height
            layoutDirection: Qt.RightToLeft
            Tab { objectName: "TableTab"; page: 0; TextTranslator { textId: "lbl_contest_table" } }
            Tab { objectName: "InfoTab"; page: 1; interactable: sheet.menu.running; TextTranslator { textId: "lbl_contest_points" } }
        }
        Note { objectName: "Finished"; textId: "msg_contest_finished" }
        Note { objectName: "FinishedNoScore"; textId: "msg_contest_finished_no_score" }
        Ribbon {
            objectName: "Winner"
            width: stages.width
            height: stages.height
            TitleLine {
                anchors { fill: parent; leftMargin: Style.space; rightMargin: Style.space }
                text: sheet.menu.prize
                font.pixelSize: Style.buttonSize
            }
        }
        Note { objectName: "NotWinner"; textId: "msg_contest_not_winner" }
    }
    BooleanObjectGroup {
        id: tabs
        booleanObjects: [BooleanObject { trueState: places }, BooleanObject { trueState: info }]
    }
    Item {
        id: places
        anchors { top: stages.bottom; topMargin: Style.gap; bottom: parent.bottom }
        width: parent.width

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
        component Empty: Notice { anchors { fill: parent; bottomMargin: Style.touchHeight + Style.margin } file: sheet.emblem }
        Empty { id: noTable; parent: table; TextTranslator { textId: sheet.menu.hasTable ? "msg_table_empty" : "lbl_loading" } }
        WinnersView {
            id: winners
            objectName: "Winners"
            anchors.fill: parent
            horizontal: false
            clip: true
            bottomPadding: Style.touchHeight + Style.margin
            itemTemplate: Component { WinnerRow {} }
            emptyStateUI: noWinners
        }
        Empty { id: noWinners; parent: winners; TextTranslator { textId: "msg_contest_no_winners" } }
    }
    ScrollView {
        id: info
        anchors { top: stages.bottom; topMargin: Style.gap; bottom: parent.bottom }
        width: parent.width
        horizontal: false
        clip: true

        Column {
            id: actions
            readonly property real room: info.height - bottomPadding - (watch.visible ? watch.height : 0)
            readonly property int count: sheet.menu.actions.length
            readonly property real rowHeight: Math.max(128, Math.min(220, room / count - spacing))

            width: info.width
            spacing: Style.gap
            topPadding: Math.max(spacing, (room - count * (rowHeight + spacing)) / 2)
            bottomPadding: Style.touchHeight + Style.margin

            Repeater {
                model: sheet.menu.actions
                Rectangle {
                    id: row
                    required property var modelData
                    width: info.width
                    height: actions.rowHeight
                    radius: Style.radius
                    color: Qt.alpha(Style.well, 0.75)
                    Drawing {
                        id: icon
                        anchors { right: parent.right; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
                        width: Math.round(0.62 * row.height)
                        file: row.modelData.action === "BattleRewarded" ? "Ball" : row.modelData.action.startsWith("Filimo") ? "Star" : "Rewards/SingleCard"
                    }
                    ShortText {
                        anchors { right: icon.left; rightMargin: Style.space; left: points.right; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
                        wrapMode: Text.Wrap
                        TextTranslator { textId: "lbl_action_" + row.modelData.action.toLowerCase() }
                    }
                    RtlText {
                        id: points
                        anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
                        text: "+" + row.modelData.points
                        color: Style.goldLight
                        font { family: Style.titleFont; pixelSize: 0.53 * row.height }
                    }
                }
            }
            TextButton {
                id: watch
                objectName: "WatchButton"
                anchors.horizontalCenter: parent.horizontalCenter
                visible: sheet.menu.hasVideo
                onClicked: sheet.menu.OpenWatchUrl()
                TextTranslator { textId: "lbl_watch_show" }
            }
        }
    }
}
