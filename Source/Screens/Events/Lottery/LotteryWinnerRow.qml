import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A winner in the history. The player's own name is golden.
LotteryWinnerView {
    id: winner

    readonly property color ink: isMe ? Style.gold : Style.text

    component Entry: RtlText {
        anchors.verticalCenter: parent.verticalCenter
        horizontalAlignment: Text.AlignRight
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 22
        color: winner.ink
        font { family: Style.textFont; pixelSize: 38 }
    }

    width: parent ? parent.width : 0
    height: 72

    Entry { anchors.right: parent.right; width: 0.6 * parent.width; text: winner.realName === winner.userName ? winner.userName : winner.realName + " – " + winner.userName }
    Entry { anchors.left: parent.left; width: 0.36 * parent.width; horizontalAlignment: Text.AlignLeft; text: winner.prize }
}
