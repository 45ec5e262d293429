import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

LotteryListPopup {
    id: popup

    component Header: Item {
        property string textId
        width: parent ? parent.width : 0
        height: 84
        RtlText {
            anchors { right: parent.right; rightMargin: Style.gap; bottom: parent.bottom }
            color: Style.gold
            font { family: Style.titleFont; pixelSize: 52 }
            TextTranslator { textId: parent.parent.textId }
        }
    }

    anchors.fill: parent
    spacing: Style.space
    itemsScroll: list
    itemsRoot: rows
    activeItemsHeader: active
    finishedItemsHeader: finished
    upcomingItemsHeader: upcoming
    noContentGroup: empty
    itemTemplates: [
        Component { LotteryItem { colors: Style.bluePlate } },
        Component { LotteryItem { colors: PlateColors { top: "#a57bff"; bottom: "#6a3fd0"; lip: "#3a1d86"; text: "#ffffff" } } },
        Component { LotteryItem { colors: PlateColors { top: "#26a296"; bottom: "#127a8a"; lip: "#0a4a5c"; text: "#ffffff" } } }
    ]

    PopupWindow {
        id: window
        closesBeside: true
        height: Math.min(parent.height - 2 * Style.section, 1600)

        TitleText {
            id: title
            anchors { top: parent.top; topMargin: Style.space; horizontalCenter: parent.horizontalCenter }
            TextTranslator { textId: "lbl_lottery" }
        }
        ScrollView {
            id: list
            objectName: "List"
            anchors { left: parent.left; right: parent.right; top: title.bottom; bottom: history.top; margins: Style.space }
            clip: true
            horizontal: false

            Item {
                id: rows
                width: list.width
                Header { id: active; textId: "lbl_lottery_active" }
                Header { id: finished; textId: "lbl_lottery_finished" }
                Header { id: upcoming; textId: "lbl_lottery_upcoming" }
            }
        }
        ListEdges { list: list; window: window }
        Notice { id: empty; anchors.fill: list; file: "Economy/Lottery"; TextTranslator { textId: "msg_lottery_none" } }
        TextButton {
            id: history
            objectName: "HistoryButton"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
            onClicked: popup.OpenHistory()
            TextTranslator { textId: "lbl_lottery_history" }
        }
    }
}
