import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

PromotionHubMenu {
    id: menu

    property real leaving: 0

    component Tab: OptionButton {
        property int page
        width: tabs.width / 2
        selected: pages.activeIndex === page
        onClicked: menu.OpenPage(page)
    }
    // The contests of one kind, and below them the campaigns.
    component Page: ScrollView {
        id: sheet
        property string name
        property int eventType
        property string picture
        readonly property alias contests: contests
        readonly property alias itemsRoot: tiles
        readonly property alias first: first
        readonly property alias second: second
        readonly property alias third: third
        readonly property alias fourth: fourth

        anchors.fill: parent
        clip: true
        horizontal: false

        Column {
            id: tiles
            x: Style.space
            width: sheet.width - 2 * x
            topPadding: Style.space
            bottomPadding: Style.touchHeight + Style.section
            spacing: Style.gap

            ContestTiles {
                id: contests
                objectName: sheet.name
                width: parent.width
                height: column.height
                eventType: sheet.eventType
                itemsRoot: column
                itemFile: Qt.resolvedUrl("ContestTile.qml")
                picture: sheet.picture
                colors: Style.worldCupFields
                Column { id: column; width: parent.width; spacing: Style.gap }
            }
            CampaignTile { id: first; variation: 10 }
            CampaignTile { id: second; variation: 20 }
            CampaignTile { id: third; variation: 30 }
            CampaignTile { id: fourth; variation: 40 }
        }
    }

    anchors.fill: parent
    virtualLocation: 2
    vipMode: true
    transitionAnimator: SlideTransition {}
    contests: [weekly.contests, seasonal.contests]
    weeklyPromotionItems: [weekly.first, weekly.second, weekly.third, weekly.fourth]
    seasonalPromotionItems: [seasonal.first, seasonal.second, seasonal.third, seasonal.fourth]
    weeklyItemsRoot: weekly.itemsRoot
    seasonalItemsRoot: seasonal.itemsRoot
    pageGroup: pages
    tabGroup: tabs
    notRegisterGroup: call
    menuExitAnimators: [exit]

    Column {
        id: top
        x: Style.space
        y: Style.economyBarHeight + Style.gap
        width: parent.width - 2 * x
        spacing: Style.gap
        opacity: 1 - menu.leaving

        Item {
            id: call
            width: parent.width
            height: 200 * (1 - cheer.fadeOut)

            Panel {
                width: parent.width
                height: 200
                opacity: 1 - cheer.fadeOut
                edge: Style.gold
                BodyText {
                    anchors { right: parent.right; left: register.right; margins: Style.space; verticalCenter: parent.verticalCenter }
                    lineHeight: 1.15
                    TextTranslator { textId: "msg_show_register" }
                }
                TextButton {
                    id: register
                    objectName: "NextStep"
                    anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
                    width: 360
                    colors: Style.goldPlate
                    onClicked: menu.OpenRegisterPopup()
                    TextTranslator { textId: "lbl_register" }
                }
            }
            RegisterCheer { id: cheer; anchors.fill: parent }
        }
        Row {
            id: tabs
            width: parent.width
            layoutDirection: Qt.RightToLeft
            Tab { objectName: "WeeklyTab"; page: 0; TextTranslator { textId: "lbl_world_cup_weekly" } }
            Tab { objectName: "SeasonalTab"; page: 1; TextTranslator { textId: "lbl_world_cup_seasonal" } }
        }
    }
    BooleanObjectGroup {
        id: pages
        booleanObjects: [BooleanObject { trueState: weeklyPage }, BooleanObject { trueState: seasonalPage }]
    }
    Item {
        anchors { fill: parent; topMargin: top.y + top.height }
        opacity: 1 - menu.leaving
        Item { id: weeklyPage; anchors.fill: parent; Page { id: weekly; name: "Weekly"; eventType: 4; picture: "Rewards/WorldCupWeeklyScore" } }
        Item { id: seasonalPage; anchors.fill: parent; Page { id: seasonal; name: "Seasonal"; eventType: 3; picture: "Rewards/WorldCupSeasonalScore" } }
    }
    BackButton { sky: Style.vipDusk }

    Animator {
        id: exit
        AnimatorState { name: "Here" }
        AnimatorState {
            trigger: "Exit"
            Move { target: menu; property: "leaving"; end: 0.25 }
        }
    }
}
