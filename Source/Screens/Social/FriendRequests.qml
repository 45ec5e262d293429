import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// The friend requests that wait for an answer, below a header with their number.
FriendRequestsUI {
    id: panel

    property ScrollView scrollView

    height: header.height + openness * (list.height + Style.gap)
    clip: openness > 0 && openness < 1
    requests: list

    BaseButton {
        id: header
        objectName: "RequestsHeader"
        width: parent.width
        height: Style.touchHeight - Style.gap
        pushScale: 0.98
        sound: Sounds.click
        onClicked: panel.ToggleExpand()

        ShortText {
            id: title
            anchors { right: parent.right; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
            TextTranslator { textId: "lbl_friend_requests" }
        }
        BadgeDot {
            anchors { right: title.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
            visible: !panel.loading
            color: list.count > 0 ? Style.redPlate.bottom : Style.well
            text: list.count
        }
        ShortText {
            anchors { right: title.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
            visible: panel.loading
            verticalAlignment: Text.AlignTop
            color: Style.faintText
            text: "…"
        }
        Drawing {
            anchors { left: parent.left; leftMargin: Style.gap; verticalCenter: parent.verticalCenter }
            file: "Down"
            width: Style.space
            rotation: 180 * panel.openness
        }
    }
    PlayerList {
        id: list
        anchors.top: header.bottom
        visible: panel.openness > 0
        width: parent.width
        height: rows.height
        itemContent: rows
        scrollView: panel.scrollView
        rowTemplate: FriendPendingRow {}

        Column { id: rows; width: parent.width }
    }
}
