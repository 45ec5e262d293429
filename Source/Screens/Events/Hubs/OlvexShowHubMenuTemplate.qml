import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

OlvexShowHubMenu {
    id: menu

    // What the player has to do next, and why.
    component Step: Item {
        id: step
        property alias text: words.text
        property string buttonTextId
        default property alias translator: words.data
        signal taken()

        width: steps.width
        height: steps.height
        BodyText {
            id: words
            anchors { right: parent.right; left: next.right; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
            lineHeight: 1.15
        }
        TextButton {
            id: next
            objectName: "NextStep"
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            width: 400
            colors: Style.goldPlate
            onClicked: step.taken()
            TextTranslator { textId: step.buttonTextId }
        }
    }

    anchors.fill: parent
    virtualLocation: 2
    vipMode: true
    backBehaviour: Menu.Custom
    survivesDetours: true
    transitionAnimator: SlideTransition {}
    userState: steps
    contests: [weekly, seasonal]
    itemsRoot: tiles
    digiKalaItemView: shop
    fanSideScreen: poll
    notRegisterGroup: cheer

    ScrollView {
        id: list
        anchors { fill: parent; topMargin: header.y + header.height }
        clip: true
        horizontal: false

        Column {
            id: tiles
            x: Style.space
            width: list.width - 2 * x
            topPadding: Style.space
            bottomPadding: Style.touchHeight + Style.section
            spacing: Style.gap

            ContestTiles {
                id: weekly
                objectName: "Weekly"
                width: parent.width
                height: weeks.height
                eventType: 2
                itemsRoot: weeks
                itemFile: Qt.resolvedUrl("ContestTile.qml")
                picture: "Rewards/OlvexShowWeeklyScore"
                colors: Style.showFields
                Column { id: weeks; width: parent.width; spacing: Style.gap }
            }
            DraftEventTile { width: parent.width }
            ContestTiles {
                id: seasonal
                objectName: "Seasonal"
                width: parent.width
                height: seasons.height
                eventType: 1
                itemsRoot: seasons
                itemFile: Qt.resolvedUrl("ContestTile.qml")
                picture: "Rewards/OlvexShowSeasonalScore"
                colors: [Style.showFields[1], Style.showFields[2], Style.showFields[0]]
                Column { id: seasons; width: parent.width; spacing: Style.gap }
            }
            HubLink { id: shop; objectName: "ShopTile"; colors: Style.redPlate; picture: "Shop"; textId: "lbl_partner_shop"; onClicked: menu.OpenDigiKalaURL() }
            FanSidePollTile { objectName: "PollTile"; onTapped: menu.OpenFanSideScreen() }
            HubLink { objectName: "VideoTile"; visible: menu.hasVideo; picture: "Star"; textId: "lbl_watch_show"; onClicked: menu.OpenWatchUrl() }
        }
    }
    Panel {
        id: header
        x: Style.space
        y: Style.economyBarHeight + Style.gap
        width: parent.width - 2 * x
        height: 220
        edge: Style.gold

        PageSelector {
            id: steps
            anchors { fill: parent; leftMargin: Style.space; rightMargin: Style.space }
            Step { objectName: "Register"; buttonTextId: "lbl_register"; onTaken: menu.OpenRegisterPopup(); TextTranslator { textId: "msg_show_register" } }
            Step { objectName: "Link"; buttonTextId: "lbl_show_link"; onTaken: menu.OpenFilimoLinkPopup(); TextTranslator { textId: "msg_show_link" } }
            Step {
                objectName: "Linked"
                text: menu.caption
                buttonTextId: menu.isSubActive ? "lbl_show_redeem" : "lbl_lottery_renew"
                onTaken: menu.isSubActive ? menu.OpenRedeemPage() : menu.OpenFilimoLinkPopup()
            }
        }
        RegisterCheer { id: cheer; anchors.fill: parent }
    }
    BackButton { sky: Style.vipDusk }
    IconButton {
        id: lottery
        objectName: "LotteryButton"
        anchors { right: parent.right; bottom: parent.bottom; margins: Style.space }
        width: 1.2 * Style.touchHeight
        file: "Economy/Lottery"
        plate.radius: width / 2
        drawing.width: 0.65 * width
        LotteryLink {}
    }
    FanSidePoll { id: poll; objectName: "Poll"; anchors.fill: parent; visible: false }
}
