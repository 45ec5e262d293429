import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// What a level pays, line by line, under a heading.
RoadLevelRewardBoostInfo {
    id: box

    property string titleId
    property string levelName
    property color ink: Style.text
    property int fontSize: Style.textSize

    height: lines.height + 2 * Style.gap

    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Qt.alpha(Style.well, 0.8)
        border { width: Style.hairline; color: Qt.alpha(Style.panelEdge, 0.5) }
    }
    Column {
        id: lines
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: Style.gap }
        spacing: 4

        BoostName { anchors.horizontalCenter: parent.horizontalCenter; titleId: box.titleId; levelName: box.levelName }
        // The icons stand below each other.
        Column {
            anchors.horizontalCenter: parent.horizontalCenter
            transformOrigin: Item.Top
            scale: Math.min(1, lines.width / width)
            Repeater {
                model: box.rows
                Row {
                    anchors.right: parent?.right
                    layoutDirection: Qt.RightToLeft
                    spacing: Style.gap / 2
                    Image {
                        width: 1.25 * box.fontSize
                        height: 70
                        fillMode: Image.PreserveAspectFit
                        source: modelData.icon
                        sourceSize.width: Math.ceil(width * Style.sharpness)
                    }
                    RtlText {
                        height: 70
                        text: modelData.text
                        color: box.ink
                        // In `Style.titleFont`, the decimal separator looks like the one for thousands.
                        font { family: Style.textFont; pixelSize: box.fontSize }
                    }
                    // It pays more than this.
                    Rectangle {
                        anchors.verticalCenter: parent?.verticalCenter
                        visible: box.hasMore
                        width: 48
                        height: width
                        radius: width / 2
                        color: Style.panelTop
                        border { width: Style.hairline; color: Style.panelEdge }
                        Row {
                            anchors.centerIn: parent
                            spacing: 4
                            Repeater {
                                model: 3
                                Rectangle { width: 7; height: width; radius: width / 2; color: Style.text }
                            }
                        }
                    }
                }
            }
        }
    }
}
