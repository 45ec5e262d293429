import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// One of the two players before a match.
Item {
    id: contestant

    // With "name", "avatar", "trophy" and "hasCard".
    property var player
    property bool isOwn: false
    property bool isDraft: false
    readonly property bool hasCard: player !== undefined && player.hasCard

    // A recorded match begins without players.
    visible: hasCard || (player !== undefined && player.name !== "")
    width: 0.52 * parent.width
    height: 500

    Rays {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 160 - height / 2
        width: 560
        opacity: 0.5
        Rotator { value: 12 }
    }
    // Sets the red ring apart from the red half of the screen.
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        width: 320
        height: 320
        radius: 160
        color: Style.night
        Portrait {
            anchors.centerIn: parent
            width: 304
            border { width: 13; color: contestant.isOwn ? Style.gold : Style.danger }
            address: contestant.player ? contestant.player.avatar : ""
        }
    }
    DisplayChip {
        x: Style.gap
        y: 296
        width: parent.width - 2 * x
        height: 176
        radius: Style.radius

        TitleText {
            id: name
            x: Style.gap
            y: 10
            width: parent.width - 2 * x
            height: 84
            wrapMode: Text.NoWrap
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 26
            text: contestant.player ? contestant.player.name : ""
            color: Style.text
            font.pixelSize: Style.buttonSize
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: name.text === "" ? (parent.height - height) / 2 : 98
            spacing: 10
            Drawing { file: contestant.isDraft ? "Battle/Draft" : "Economy/Trophy"; width: 60 }
            TitleText { text: contestant.player ? contestant.player.trophy : ""; font.pixelSize: Style.textSize }
        }
    }
}
