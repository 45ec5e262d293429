import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

LotteryHistoryUI {
    id: row

    component Heading: ShortText {
        color: Style.faintText
        font.pixelSize: Style.smallSize
    }

    width: parent ? parent.width : 0
    height: 190
    clip: true
    winnersContent: winners
    lowerPanel: panel
    winnerItemTemplate: LotteryWinnerRow {}

    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Style.well
        border { width: row.highlighted ? 2 * Style.hairline : 0; color: Style.gold }
    }
    BaseButton {
        id: head
        objectName: "head"
        width: parent.width
        height: 190
        pushScale: 0.98
        sound: Sounds.click
        onClicked: row.ToggleExpand()

        PictureSlot {
            id: thumb
            anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: Style.gap }
            width: height
            radius: Style.radius - Style.gap
            address: row.thumbnail
            fallback: "Economy/Lottery"
        }
        Column {
            anchors { right: thumb.left; left: arrow.right; margins: Style.gap; verticalCenter: parent.verticalCenter }
            spacing: Style.gap
            TitleLine {
                width: parent.width
                horizontalAlignment: Text.AlignRight
                hasShadow: false
                text: row.name
                color: Style.text
                font.pixelSize: 52
            }
            ShortText {
                width: parent.width
                horizontalAlignment: Text.AlignRight
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 22
                text: row.startDate
                color: Style.faintText
                font.pixelSize: Style.smallSize
            }
        }
        Drawing {
            id: arrow
            anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
            width: 60
            file: "Down"
            rotation: row.expanded ? 180 : 0
        }
    }
    Item {
        id: panel
        anchors { left: parent.left; right: parent.right; top: head.bottom }
        height: winners.height + Style.space

        Column {
            id: winners
            anchors { left: parent.left; right: parent.right; margins: Style.space }
            Item {
                width: parent.width
                height: 60
                visible: row.hasWinners
                Heading { anchors.right: parent.right; TextTranslator { textId: "lbl_lottery_winner" } }
                Heading { anchors.left: parent.left; TextTranslator { textId: "lbl_lottery_prize" } }
            }
            BodyText {
                width: parent.width
                visible: !row.hasWinners
                horizontalAlignment: Text.AlignHCenter
                color: Style.quietText
                TextTranslator { textId: "lbl_lottery_no_winner" }
            }
        }
    }
}
