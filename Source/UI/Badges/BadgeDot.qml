import QtQuick
import Olvex.UI

// The red mark of what is new: `BadgeDot { text: "3" }`.
Rectangle {
    id: dot

    property string text: "!"

    implicitWidth: Math.max(height, label.implicitWidth + Style.space)
    implicitHeight: 56
    radius: height / 2
    color: Style.redPlate.bottom
    border { width: Style.hairline; color: Style.text }

    ShortText {
        id: label
        anchors.centerIn: parent
        text: dot.text
        font.pixelSize: Style.smallSize
    }
}
