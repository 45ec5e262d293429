import QtQuick
import Olvex.Core
import Olvex.UI

// The background of a `RankedRow`, with the rank at its right. The first three ranks are gold, silver and
// bronze, the player's own row is blue.
Rectangle {
    id: board

    property var row
    readonly property int medal: ["First", "Second", "Third"].indexOf(row.look.replace("Self", ""))
    readonly property bool isSelf: row.look.endsWith("Self")
    readonly property color metal: medal < 0 ? Style.panelEdge : [Style.gold, Style.ice, Style.bronze][medal]
    // Including the gaps beside it.
    readonly property real rankWidth: place.width + 2 * Style.gap

    radius: Style.radius
    gradient: Gradient {
        GradientStop { position: 0; color: board.isSelf ? Style.bluePlate.top : board.medal < 0 ? Style.well : Style.panelTop }
        GradientStop { position: 0.25; color: board.isSelf ? Style.bluePlate.bottom : board.medal < 0 ? Style.well : Style.panelTop }
        GradientStop { position: 1; color: board.isSelf ? Style.bluePlate.lip : board.medal < 0 ? Style.well : Style.panelBottom }
    }
    border { width: isSelf || medal >= 0 ? 2 * Style.hairline : 0; color: isSelf ? Style.goldLight : metal }

    Rectangle {
        id: place
        anchors { right: parent.right; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
        width: 92
        height: 92
        radius: width / 2
        color: board.medal < 0 ? "transparent" : board.metal

        RtlText {
            anchors.centerIn: parent
            text: board.row.rank + Math.round(board.row.shift)
            color: board.isSelf && board.medal < 0 ? Style.text : board.medal < 0 ? Style.quietText : Style.night
            font { family: Style.titleFont; pixelSize: 52 }
        }
    }
    // Shown while nobody has this rank.
    Rectangle {
        anchors { right: place.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
        visible: board.row.empty
        width: 0.4 * parent.width
        height: 12
        radius: 6
        color: Style.panelEdge
        opacity: 0.3
    }
}
