import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A lottery in the list, in one of several colours.
LotteryItemUI {
    id: tile

    property alias colors: face.colors

    width: parent ? parent.width : 0
    height: 270
    pushScale: 0.97
    sound: Sounds.click
    Opens.screen: "LotteryMenu"
    lotteryState: face.statePages
    scoreState: score
    timerAnimators: [face.timer]

    // The glow of a partner's lottery.
    Rectangle {
        anchors.fill: parent
        visible: tile.glows
        radius: Style.largeRadius + 8
        color: Style.gold
    }
    EventTileFace {
        id: face
        anchors { fill: parent; margins: tile.glows ? 8 : 0 }
        tile: tile
        picture: "Economy/Lottery"
        pictureWidth: 140
        scoreWidth: 160

        PageSelector {
            id: score
            anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
            width: face.scoreWidth
            height: 190

            TileScore { objectName: "Active"; width: score.width; score: tile.chance; textId: "lottery_your_chance" }
            TileAdvice { objectName: "FilimoActive"; width: score.width; textId: "lbl_lottery_ready" }
            TileAdvice { objectName: "FilimoNoLink"; width: score.width; textId: "lbl_lottery_link" }
            TileAdvice { objectName: "FilimoNoSub"; width: score.width; textId: "lbl_lottery_renew" }
        }
    }
}
