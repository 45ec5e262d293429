import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// One of the first three winners: the place, the name, and what was won.
LotteryWinnerView {
    id: winner

    // From 1 on.
    property int place
    // 0 while the name is still in the drum.
    property real drawn: 1
    // A factor for the size of plate and letters, above 1 where there is room.
    property real growth: 1
    readonly property bool hasTwoNames: userName !== realName
    readonly property color metal: [Style.gold, Style.ice, Style.bronze][place - 1]

    height: growth * (place === 1 ? 330 : 230) + (hasTwoNames ? 50 : 0)
    opacity: Math.min(1, 3 * drawn)
    scale: drawn

    Rays { anchors.centerIn: parent; width: 1.1 * parent.width; visible: winner.place === 1; opacity: 0.8 }
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        gradient: Gradient {
            GradientStop { position: 0; color: winner.isMe ? Style.greenPlate.top : Style.panelTop }
            GradientStop { position: 1; color: winner.isMe ? Style.greenPlate.lip : Style.panelBottom }
        }
        border { width: 3 * Style.hairline; color: winner.metal }
    }
    Rectangle {
        id: medal
        anchors { right: parent.right; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
        width: winner.growth * (winner.place === 1 ? 150 : 116)
        height: width
        radius: width / 2
        color: winner.metal
        RtlText {
            anchors.centerIn: parent
            text: winner.place
            color: Style.night
            font { family: Style.titleFont; pixelSize: 0.6 * medal.width }
        }
    }
    Column {
        anchors { right: medal.left; left: parent.left; margins: Style.space; verticalCenter: parent.verticalCenter }
        RtlText {
            width: parent.width
            horizontalAlignment: Text.AlignRight
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 30
            text: winner.realName
            color: Style.text
            font { family: Style.titleFont; pixelSize: winner.growth * (winner.place === 1 ? 80 : 60) }
        }
        ShortText {
            width: parent.width
            visible: winner.hasTwoNames
            horizontalAlignment: Text.AlignRight
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 22
            text: winner.userName
            color: Style.quietText
            font.pixelSize: Style.smallSize
        }
        TitleLine {
            width: parent.width
            horizontalAlignment: Text.AlignRight
            smallest: 26
            hasShadow: false
            text: winner.prize
            font.pixelSize: winner.growth * (winner.place === 1 ? 64 : 48)
        }
    }
}
