import QtQuick
import Olvex.Core
import Olvex.UI

// A progress bar: `ProgressBar { value: 0.4 }`. It shows the percentage, unless it has another label or
// contains other items.
ProgressBarImageFill {
    id: bar

    property PlateColors colors: Style.goldPlate
    property string label: text
    property int labelSize: Style.smallSize
    default property alias content: face.data

    implicitWidth: 640
    implicitHeight: 64

    // The label is drawn once for each part of the bar, in a colour that can be read there, and is cut off
    // where that part ends.
    component LabelPart: Item {
        property alias ink: words.color
        height: bar.height
        clip: true
        visible: face.children.length === 0
        RtlText {
            id: words
            x: (bar.width - width) / 2 - parent.x
            anchors.verticalCenter: parent.verticalCenter
            text: bar.label
            font { family: Style.titleFont; pixelSize: bar.labelSize }
        }
    }

    Rectangle {
        anchors.fill: parent
        radius: height / 2
        color: Style.well
        border { width: Style.hairline; color: Style.panelEdge }
    }
    Rectangle {
        id: full
        visible: bar.fillAmount > 0
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: 2 * Style.hairline }
        width: Math.max(height, Math.round(bar.fillAmount * (parent.width - 4 * Style.hairline)))
        radius: height / 2
        gradient: bar.colors.face
    }
    LabelPart { width: bar.fillAmount > 0 ? full.x : bar.width; ink: Style.text }
    LabelPart { x: full.x; width: bar.fillAmount > 0 ? full.width : 0; ink: bar.colors.text }
    Item { id: face; anchors.fill: parent }
}
