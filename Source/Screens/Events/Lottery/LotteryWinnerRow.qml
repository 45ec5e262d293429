import QtQuick
import Olvex.Screens
import Olvex.UI

// A winner in the history. The player's own name is golden.
LotteryWinnerView {
    id: winner

    readonly property bool hasBothNames: realName !== userName
    readonly property color ink: isMe ? Style.gold : Style.text

    component Entry: ShortText {
        horizontalAlignment: Text.AlignRight
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 22
        color: winner.ink
        font.pixelSize: 38
    }

    width: parent ? parent.width : 0
    height: hasBothNames ? 112 : 72

    Column {
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 0.6 * parent.width
        Entry { width: parent.width; text: winner.realName }
        Entry { width: parent.width; visible: winner.hasBothNames; text: winner.userName; color: Style.quietText; font.pixelSize: 30 }
    }
    TitleLine {
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 0.36 * parent.width
        horizontalAlignment: Text.AlignLeft
        hasShadow: false
        text: winner.prize
        color: winner.ink
        font { family: Style.textFont; pixelSize: 38 }
    }
}
