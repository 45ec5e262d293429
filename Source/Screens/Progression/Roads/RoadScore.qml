import QtQuick
import Olvex.Core
import Olvex.UI

// What the player has reached on a road, below its bar.
Rectangle {
    id: plate

    property var road
    property string picture

    anchors { right: parent.right; rightMargin: 108 - width / 2; bottom: parent.bottom; bottomMargin: Style.space + (Style.touchHeight - height) / 2 }
    width: 200
    height: 92
    radius: height / 2
    color: Style.well
    border { width: Style.hairline; color: Style.ice }

    Drawing {
        id: icon
        anchors { right: parent.right; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
        width: 64
        file: plate.picture
    }
    RtlText {
        anchors { left: parent.left; leftMargin: Style.gap; right: icon.left; rightMargin: Style.gap / 2; verticalCenter: parent.verticalCenter }
        horizontalAlignment: Text.AlignHCenter
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 24
        text: plate.road.currentScore
        color: Style.text
        font { family: Style.titleFont; pixelSize: 50 }
    }
}
