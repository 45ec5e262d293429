import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

IdleRewardRateItem {
    id: rate

    implicitWidth: amount.width + Style.gap / 2 + icon.width
    implicitHeight: icon.height
    width: implicitWidth
    height: implicitHeight

    Drawing {
        id: icon
        anchors.right: parent.right
        width: 60
        source: rate.icon
    }
    PersianDigitsText {
        id: amount
        anchors { right: icon.left; rightMargin: Style.gap / 2; verticalCenter: parent.verticalCenter }
        text: rate.rate
        color: Style.text
        // In `Style.titleFont`, the decimal separator looks like the one for thousands.
        font { family: Style.textFont; pixelSize: Style.textSize }
    }
}
