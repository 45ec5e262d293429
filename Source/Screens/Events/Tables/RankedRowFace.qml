import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// The look of a `RankedRow`. The first three rows are taller than the others.
Item {
    id: face

    property var row

    y: row.shift * height
    width: parent ? parent.width : 0
    height: (board.medal < 0 ? 116 : 150) + Style.gap

    RankBoard {
        id: board
        row: face.row
        width: parent.width
        height: parent.height - Style.gap
    }
    PlayerFace {
        id: avatar
        anchors { right: board.right; rightMargin: board.rankWidth; verticalCenter: board.verticalCenter }
        visible: !face.row.empty
        width: height
        height: board.height - 2 * Style.gap
        address: face.row.avatar
        fallbackSource: face.row.unknownAvatar
    }
    ShortText {
        anchors { right: avatar.left; left: result.right; rightMargin: Style.gap; leftMargin: Style.gap; verticalCenter: board.verticalCenter }
        height: board.height
        visible: !face.row.empty
        horizontalAlignment: Text.AlignRight
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 22
        text: face.row.name
    }
    RtlText {
        id: result
        anchors { left: parent.left; leftMargin: Style.space; verticalCenter: board.verticalCenter }
        width: Math.min(implicitWidth, 0.4 * face.width)
        height: board.height - Style.gap
        visible: !face.row.empty
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 30
        text: face.row.result
        color: board.isSelf || board.medal === 0 ? Style.goldLight : Style.text
        font { family: Style.titleFont; pixelSize: 56 }
    }
}
