import QtQuick
import Olvex.Core
import Olvex.UI

// The bar beside the items of a `RoadView`. It shows the player's score, and behind it their highest score so far.
Item {
    id: bars

    property var road

    parent: road.content
    z: -1
    anchors { right: parent.right; rightMargin: 108 - width / 2; top: parent.top; bottom: parent.bottom }
    width: 44

    component Bar: Rectangle {
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
        width: parent.width - 12
        radius: width / 2
    }

    Rectangle {
        anchors.fill: parent
        radius: width / 2
        color: Style.well
        border { width: Style.hairline; color: Qt.alpha(Style.panelEdge, 0.5) }
    }
    Bar { height: bars.road.maxProgress; color: Style.bluePlate.lip }
    Bar {
        height: bars.road.currentProgress
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Style.ice }
            GradientStop { position: 1; color: Style.bluePlate.top }
        }
    }
    // A mark at the current score.
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom; verticalCenterOffset: -bars.road.currentProgress }
        width: 88
        height: 10
        radius: 5
        color: Style.text
    }
}
