import QtQuick
import Olvex.UI

// The back of a printed card. All are alike, but for what is written there.
Rectangle {
    id: back

    readonly property real unit: Math.min(width, height) / 75

    radius: 4.2 * unit
    gradient: Gradient {
        GradientStop { position: 0; color: "#2a62b8" }
        GradientStop { position: 1; color: "#081530" }
    }
    Rectangle {
        anchors { fill: parent; margins: 4 * back.unit }
        color: "transparent"
        border { width: back.unit; color: Style.gold }
    }
    Drawing { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 9 * back.unit } width: 17 * back.unit; file: "Ball" }
}
