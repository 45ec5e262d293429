import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

LevelRoadProfileMenu {
    id: menu

    component Tab: OptionButton {
        property int page
        width: menu.width / 2 - Style.space
        selected: pages.activeIndex === page
        // The menu clicks when the page has changed.
        sound: null
        onClicked: menu.OpenPage(page)
    }

    anchors.fill: parent
    virtualLocation: 1
    backBehaviour: Menu.PopMenu
    transitionAnimator: SlideTransition {}
    showsNavigationBar: false
    levelRoadView: road
    pageGroup: pages
    editProfilePanel: editor
    progress: cover.progress
    libraryCardsStat: libraryCards
    albumCardsStat: albumCards

    BooleanObjectGroup {
        id: pages
        booleanObjects: [BooleanObject { trueState: roadPage }, BooleanObject { trueState: profilePage }]
    }

    Item {
        id: roadPage
        anchors { fill: parent; topMargin: Style.economyBarHeight + Style.touchHeight }
        visible: false

        LevelRoadView {
            id: road
            anchors.fill: parent
            horizontal: false
            spacing: 28
            topPadding: Style.space
            bottomPadding: Style.section + Style.touchHeight
            defaultItemSize: 120
            levelHeight: 120
            levelRewardHeight: 208
            levelPacksHeight: 330 + Style.gap
            levelScorePosition: 60
            levelTemplate: LevelRow {}
            nextFeatureButton: next

            RoadBars { road: road }
        }
    }

    ScrollView {
        id: profilePage
        anchors { fill: parent; topMargin: Style.economyBarHeight + Style.touchHeight; bottomMargin: Style.space }
        visible: false
        clip: true
        horizontal: false

        Column {
            x: Style.space
            width: menu.width - 2 * x
            topPadding: Style.space
            bottomPadding: Style.section + Style.touchHeight
            spacing: Style.space

            // The face and the name
            Item {
                width: parent.width
                height: face.height + Style.margin
                Drawing { anchors.centerIn: face; width: 2 * face.width; file: "Rays"; opacity: 0.6 }
                Rectangle {
                    id: face
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 380
                    height: width
                    radius: width / 2
                    color: Style.gold
                    PictureSlot {
                        anchors { fill: parent; margins: 14 }
                        radius: width / 2
                        address: menu.avatar
                        fallback: "Player"
                    }
                }
                Drawing {
                    anchors { horizontalCenter: face.horizontalCenter; bottom: parent.bottom }
                    width: 150
                    file: "Economy/Level"
                    TitleText {
                        anchors.centerIn: parent
                        text: menu.level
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
                    onClicked: menu.ToggleEditProfilePanel(true)
                }
            }
            TitleText {
                width: parent.width
                height: 132
                verticalAlignment: Text.AlignVCenter
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 40
                wrapMode: Text.NoWrap
                text: menu.userName
                font.pixelSize: 84
            }
            UserPropertyView {
                id: friendCode
                anchors.horizontalCenter: parent.horizontalCenter
                width: code.implicitWidth + 2 * Style.margin
                height: 88
                property: UserPropertyView.FriendCode
                textLocalizationId: "lbl_fc"
                copyToClipboard: true
                sound: Sounds.click
                Rectangle { anchors.fill: parent; radius: height / 2; color: Style.well; border { width: Style.hairline; color: Style.panelEdge } }
                BodyText { id: code; anchors.centerIn: parent; lineHeight: 1; wrapMode: Text.NoWrap; text: friendCode.text }
            }

            // The numbers
            Flow {
                id: numbers

                readonly property real half: Math.floor((width - Style.gap) / 2)
                readonly property real third: Math.floor((width - 2 * Style.gap) / 3)

                width: parent.width
                spacing: Style.gap
                layoutDirection: Qt.RightToLeft

                ProfileNumber { width: numbers.half; value: menu.trophies; textId: "lbl_trophies"; picture: "Economy/Trophy" }
                ProfileNumber { width: numbers.half; value: menu.maxTrophies; textId: "lbl_max_trophies"; picture: "Economy/Trophy" }
                ProfileNumber { width: numbers.half; value: menu.gamesWon; textId: "lbl_games_won" }
                ProfileNumber { width: numbers.half; value: menu.gamesWonFlawless; textId: "lbl_games_won_flawless" }
                ProfileNumber { width: numbers.third; value: menu.gamesPlayed; textId: "lbl_games_played" }
                ProfileNumber { width: numbers.third; value: menu.goalsScored; textId: "lbl_goals_scored" }
                ProfileNumber { width: numbers.third; value: menu.goalsConceded; textId: "lbl_goals_conceded" }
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
    }

    // The tabs
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.economyBarHeight }
        layoutDirection: Qt.RightToLeft
        Tab { page: 1; TextTranslator { textId: "lbl_profile" } }
        Tab { page: 0; TextTranslator { textId: "lbl_level_road" } }
    }
    BackButton {}
    Item {
        anchors.fill: parent
        visible: roadPage.visible
        RoadScore { road: road; picture: "Economy/Level" }
        TextButton {
            id: next
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
            onClicked: road.JumpToNextFeature()
            TextTranslator { textId: "lbl_next_packs" }
        }
    }

    // Another face, another name
    Item {
        id: editor
        anchors.fill: parent
        visible: false

        Shade { id: shade; onClicked: menu.ToggleEditProfilePanel(false) }
        PopupPanel {
            id: panel
            anchors.centerIn: parent
            width: parent.width - 2 * Style.margin
            // As high as all faces want.
            height: Math.min(parent.height - Style.economyBarHeight, Math.ceil(faces.contentHeight) + 2 * Style.touchHeight + 4 * Style.margin + 4 * Style.hairline)
            TextButton {
                id: rename
                objectName: "EditUsernameButton"
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.margin }
                onClicked: {
                    menu.EditUsername()
                    menu.ToggleEditProfilePanel(false)
                }
                TextTranslator { textId: "lbl_edit_name" }
            }
            AvatarPicker {
                id: faces
                anchors { left: parent.left; right: parent.right; top: rename.bottom; bottom: save.top; margins: Style.margin }
                saveButton: save
            }
            TextButton {
                id: save
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.margin }
                colors: Style.goldPlate
                onClicked: menu.ToggleEditProfilePanel(false)
                TextTranslator { textId: "lbl_save" }
            }
            CloseButton { onClicked: menu.ToggleEditProfilePanel(false) }
        }
        PopupEntrance { shade: shade; panel: panel }
    }
    WaitingCover { id: cover; anchors.fill: parent }
}
