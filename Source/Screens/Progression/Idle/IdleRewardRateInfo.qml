import QtQuick
import Olvex.Screens
import Olvex.UI

IdleRewardRateInfoItem {
    id: info

    implicitHeight: Math.max(icon.height, parts.height)
    height: implicitHeight

    component Part: ShortText {
        width: parent.width
        visible: text !== ""
        // In one line, however many decimals the server sends.
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 24
    }

    Drawing {
        id: icon
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: Style.iconSize
        source: info.icon
    }
    Column {
        id: parts
        anchors { left: parent.left; right: icon.left; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
        spacing: 4
        Part { text: info.normalRate }
        Part { text: info.vipRate; color: Style.gold }
    }
}
