import QtQuick
import Olvex.Core
import Olvex.UI

// An empty place of a deck. The first is the goalkeeper's: `DigitalCardNullItem { slot: 0 }`.
Item {
    id: place

    property int slot: 0
    readonly property bool isGoalkeeper: slot === 0

    objectName: slot
    implicitWidth: 300
    implicitHeight: 420
    width: implicitWidth
    height: implicitHeight

    Rectangle {
        anchors { fill: parent; topMargin: parent.height * 0.08 }
        radius: place.width * 0.1
        color: Style.well
        border { width: 2 * Style.hairline; color: Style.panelEdge }

        Drawing {
            anchors { centerIn: parent; verticalCenterOffset: place.isGoalkeeper ? -30 : 0 }
            width: 150
            opacity: 0.55
            file: place.isGoalkeeper ? "Cards/tt-GoalKeeper" : "Cards/Figure"
        }
        ShortText {
            anchors { bottom: parent.bottom; bottomMargin: Style.space }
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            visible: place.isGoalkeeper
            color: Style.quietText
            font.pixelSize: 46
            TextTranslator { textId: "lbl_goalkeeper" }
        }
    }
}
