import QtQuick
import Olvex.UI

// Names all that a new level has raised.
Rectangle {
    id: board

    property alias titleIds: names.model
    property string levelName

    width: lines.width + 2 * Style.margin
    height: lines.height + 2 * Style.gap
    radius: Style.radius
    color: Style.well
    border { width: Style.hairline; color: Style.panelEdge }

    Column {
        id: lines
        anchors.centerIn: parent
        Repeater {
            id: names
            BoostName {
                anchors.right: parent?.right
                titleId: modelData
                levelName: board.levelName
                fontSize: Style.textSize
            }
        }
    }
}
