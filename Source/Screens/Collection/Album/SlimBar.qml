import QtQuick
import Olvex.UI

// A thin progress bar without text: `SlimBar { value: 0.4 }`.
ProgressBarImageFill {
    id: bar

    property color tint: Style.gold

    implicitHeight: 34
    height: implicitHeight

    Rectangle {
        anchors.fill: parent
        radius: height / 2
        color: Style.well
        border { width: Style.hairline; color: Style.panelEdge }
    }
    Rectangle {
        visible: bar.fillAmount > 0
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: 6 }
        width: Math.max(bar.height, bar.fillAmount * bar.width) - 12
        radius: height / 2
        color: bar.tint
    }
}
