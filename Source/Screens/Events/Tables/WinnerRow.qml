import QtQuick
import Olvex.Screens
import Olvex.UI

// A winner and the prize. `WinnersView` sets the height: the fewer winners, the taller the rows.
WinnerItemView {
    id: row

    width: parent ? parent.width : 0

    RankBoard {
        id: board
        row: row
        width: parent.width
        height: parent.height - Style.gap
    }
    PlayerFace {
        id: avatar
        anchors { right: board.right; rightMargin: board.rankWidth; verticalCenter: board.verticalCenter }
        visible: !row.empty
        width: height
        height: Math.min(200, board.height - 2 * Style.gap)
        address: row.avatar
        fallbackSource: row.unknownAvatar
    }
    Column {
        anchors { right: avatar.left; left: board.left; leftMargin: Style.space; rightMargin: Style.space; verticalCenter: board.verticalCenter }
        visible: !row.empty

        ShortText {
            width: parent.width
            horizontalAlignment: Text.AlignRight
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 30
            text: row.name
            font.pixelSize: board.height < 180 ? Style.smallSize : Style.textSize
        }
        TitleLine {
            width: parent.width
            visible: text !== ""
            horizontalAlignment: Text.AlignRight
            hasShadow: false
            text: row.result
            color: Style.goldLight
            font.pixelSize: board.height < 180 ? 42 : Style.buttonSize
        }
    }
}
