import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// Who the player is, and what they have reached.
Column {
    id: page

    property LevelRoadProfileMenu screen
    readonly property alias libraryCards: libraryCards
    readonly property alias albumCards: albumCards

    spacing: Style.space

    // The face and the name
    Item {
        width: parent.width
        height: face.height + Style.margin
        Rays { anchors.centerIn: face; width: 2 * face.width; opacity: 0.6 }
        Portrait {
            id: face
            anchors.horizontalCenter: parent.horizontalCenter
            width: 380
            border { width: 15; color: Style.gold }
            address: page.screen.avatar
        }
        Drawing {
            anchors { horizontalCenter: face.horizontalCenter; bottom: parent.bottom }
            width: 150
            file: "Economy/Level"
            TitleText {
                anchors.centerIn: parent
                text: page.screen.level
                color: Style.text
                style: Text.Outline
                styleColor: Style.night
                font.pixelSize: 72
            }
        }
        IconButton {
            anchors { left: face.right; bottom: face.bottom; leftMargin: -Style.space }
            file: "Settings/Pencil"
            plate.radius: width / 2
            drawing.width: 72
            onClicked: page.screen.OpenEditor()
        }
    }
    TitleText {
        objectName: "UserName"
        width: parent.width
        height: 132
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 40
        wrapMode: Text.NoWrap
        text: page.screen.userName
        font.pixelSize: 84
    }
    UserPropertyView {
        id: friendCode
        anchors.horizontalCenter: parent.horizontalCenter
        width: code.implicitWidth + 2 * Style.margin
        height: 100
        property: UserPropertyView.FriendCode
        textLocalizationId: "lbl_fc"
        copyToClipboard: true
        sound: Sounds.click
        Rectangle { anchors.fill: parent; radius: height / 2; color: Style.well; border { width: Style.hairline; color: Style.panelEdge } }
        ShortText { id: code; anchors.centerIn: parent; text: friendCode.text }
    }

    // The numbers
    Flow {
        id: numbers

        readonly property real half: Math.floor((width - Style.gap) / 2)
        readonly property real third: Math.floor((width - 2 * Style.gap) / 3)

        width: parent.width
        spacing: Style.gap
        layoutDirection: Qt.RightToLeft

        ProfileNumber { width: numbers.half; value: page.screen.trophies; textId: "lbl_trophies"; picture: "Economy/Trophy" }
        ProfileNumber { width: numbers.half; value: page.screen.maxTrophies; textId: "lbl_max_trophies"; picture: "Economy/Trophy" }
        ProfileNumber { width: numbers.half; value: page.screen.gamesWon; textId: "lbl_games_won" }
        ProfileNumber { width: numbers.half; value: page.screen.gamesWonFlawless; textId: "lbl_games_won_flawless" }
        ProfileNumber { width: numbers.third; value: page.screen.gamesPlayed; textId: "lbl_games_played" }
        ProfileNumber { width: numbers.third; value: page.screen.goalsScored; textId: "lbl_goals_scored" }
        ProfileNumber { width: numbers.third; value: page.screen.goalsConceded; textId: "lbl_goals_conceded" }
        ProfileNumber {
            width: numbers.half
            textId: "lbl_library_cards"
            picture: "Cards"
            FractionText { id: libraryCards; anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.gap } color: Style.text; lineHeight: 0.72; font.pixelSize: 84 }
        }
        ProfileNumber {
            width: numbers.half
            textId: "lbl_album_cards"
            picture: "Album"
            FractionText { id: albumCards; anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.gap } color: Style.text; lineHeight: 0.72; font.pixelSize: 84 }
        }
    }
}
