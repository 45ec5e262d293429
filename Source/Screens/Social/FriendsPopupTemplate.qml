import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

FriendsPopup {
    id: popup

    component Tab: OptionButton {
        property int page
        width: pages.width / 2
        selected: pages.currentPage === page
        sound: Sounds.swipe
        onClicked: if (!selected) popup.ToggleTab()
    }

    // A page comes in from the side of its tab.
    component Arrival: Animator {
        id: arrival
        property real from

        AnimatorState {
            Move {
                target: arrival.parent; property: "x"
                from: arrival.from; to: 0; end: 0.22; easing.type: Easing.OutCubic
            }
            Move { target: arrival.parent; property: "opacity"; end: 0.15 }
        }
    }

    anchors.fill: parent
    tabState: pages
    listScrollView: list
    friends: friendList
    requests: requestPanel

    PopupWindow {
        id: window
        closesBeside: true
        width: parent.width - 2 * Style.space
        height: Math.min(parent.height - 2 * Style.section, 1700)

        Row {
            id: tabs
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.space }
            layoutDirection: Qt.RightToLeft
            Tab { objectName: "FriendsTab"; page: 0; TextTranslator { textId: "lbl_friends" } }
            Tab { objectName: "FindTab"; page: 1; TextTranslator { textId: "lbl_find_friends" } }
        }
        PageSelector {
            id: pages
            anchors { left: parent.left; right: parent.right; top: tabs.bottom; bottom: parent.bottom; margins: Style.space }
            defaultPage: 0

            Item {
                width: pages.width
                height: pages.height

                Arrival { from: 60 }
                ScrollView {
                    id: list
                    anchors { left: parent.left; right: parent.right; top: parent.top; bottom: invite.top; bottomMargin: Style.gap }
                    horizontal: false
                    clip: true

                    Column {
                        width: list.width
                        FriendRequests { id: requestPanel; width: parent.width; scrollView: list }
                        PlayerList {
                            id: friendList
                            objectName: "Friends"
                            width: parent.width
                            height: rows.height
                            itemContent: rows
                            scrollView: list
                            rowTemplate: FriendRow {}

                            Column { id: rows; width: parent.width }
                        }
                    }
                }
                ListEdges { list: list; window: window }
                Notice {
                    anchors { fill: list; topMargin: requestPanel.height }
                    visible: friendList.count === 0 && height > 400
                    file: "Home/Friends"
                    TextTranslator { textId: "msg_no_friends" }
                }
                TextButton {
                    id: invite
                    objectName: "InviteButton"
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    colors: friendList.count === 0 ? Style.goldPlate : Style.bluePlate
                    onClicked: popup.ShareInviteMessage()
                    TextTranslator { textId: "lbl_invite_friends" }
                }
            }
            FriendsFind {
                width: pages.width
                height: pages.height
                window: window
                Arrival { from: -60 }
            }
        }
    }
}
