import QtQuick
import Olvex.Screens
import Olvex.UI

ScenarioPopup {
    id: popup

    anchors.fill: parent
    content: window.rows
    itemTemplate: Item {
        id: scenario

        property string text

        width: window.rows.width
        height: Style.touchHeight

        ShortText {
            anchors { left: pvp.right; right: parent.right; leftMargin: Style.gap; verticalCenter: parent.verticalCenter }
            wrapMode: Text.Wrap
            text: scenario.text
        }
        TextButton { id: bot; objectName: "BOT"; text: "BOT" }
        TextButton {
            id: pvp
            objectName: "PVP"
            anchors { left: bot.right; leftMargin: Style.gap }
            text: "PVP"
        }
    }

    DeveloperList { id: window; title: "Scenarios" }
}
