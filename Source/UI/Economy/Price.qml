import QtQuick
import Olvex.UI

// What something costs: `Price { file: "Rewards/Gold"; text: "500" }`.
Row {
    property alias file: icon.file
    property alias source: icon.source
    property alias iconWidth: icon.width
    property alias text: amount.text
    property alias color: amount.color
    property alias fontSize: amount.font.pixelSize

    layoutDirection: Qt.LeftToRight
    spacing: 8

    Drawing {
        id: icon
        anchors.verticalCenter: parent.verticalCenter
        width: 70
    }
    PersianDigitsText {
        id: amount
        anchors.verticalCenter: parent.verticalCenter
        color: Style.text
        font { family: Style.titleFont; pixelSize: Style.buttonSize }
    }
}
