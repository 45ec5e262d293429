import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A lottery in the list, in one of several colours.
LotteryItemUI {
    id: tile

    property alias colors: face.colors

    component Advice: RtlText {
        width: score.width
        height: score.height
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        wrapMode: Text.Wrap
        fontSizeMode: Text.Fit
        minimumPixelSize: 26
        color: face.colors.text
        font { family: Style.titleFont; pixelSize: 46 }
    }

    width: parent ? parent.width : 0
    height: 270
    pushScale: 0.97
    sound: Sounds.click
    lotteryState: face.statePages
    scoreState: score
    timerAnimators: [face.timer]

    // For a partner's.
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

        PageSelector {
            id: score
            anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
            width: 230
            height: 160

            Column {
                objectName: "Active"
                width: score.width
                TitleText { width: parent.width; wrapMode: Text.NoWrap; fontSizeMode: Text.HorizontalFit; minimumPixelSize: 24; text: tile.chance; color: Style.goldLight; font.pixelSize: 96 }
                RtlText {
                    anchors.horizontalCenter: parent.horizontalCenter
                    color: Style.text
                    font { family: Style.textFont; pixelSize: Style.smallSize }
                    TextTranslator { textId: "lottery_your_chance" }
                }
            }
            Advice { objectName: "FilimoActive"; TextTranslator { textId: "lbl_lottery_ready" } }
            Advice { objectName: "FilimoNoLink"; TextTranslator { textId: "lbl_lottery_link" } }
            Advice { objectName: "FilimoNoSub"; TextTranslator { textId: "lbl_lottery_renew" } }
        }
    }
}
