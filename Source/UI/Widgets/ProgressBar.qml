import QtQuick
import Olvex.Core
import Olvex.UI

// How far something has come: `ProgressBar { value: 0.4 }`. It tells the share, unless something else stands in it.
ProgressBarImageFill {
    id: bar

    property PlateColors colors: Style.goldPlate
    default property alias content: face.data

    implicitWidth: 640
    implicitHeight: 64

    Rectangle {
        anchors.fill: parent
        radius: height / 2
        color: Style.well
        border { width: Style.hairline; color: Style.panelEdge }
    }
    Rectangle {
        visible: bar.fillAmount > 0
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: 2 * Style.hairline }
        width: Math.max(height, Math.round(bar.fillAmount * (parent.width - 4 * Style.hairline)))
        radius: height / 2
        gradient: Gradient {
            GradientStop { position: 0; color: bar.colors.top }
            GradientStop { position: 1; color: bar.colors.bottom }
        }
    }
    TitleText {
        anchors.centerIn: parent
        visible: face.children.length === 0
        text: bar.text
        color: Style.text
        style: Text.Outline
        styleColor: Style.well
        font.pixelSize: Style.smallSize
    }
    Item { id: face; anchors.fill: parent }
}
