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
        // The menu plays the click itself, when the page has changed.
        sound: null
        onClicked: menu.OpenPage(page)
    }

    anchors.fill: parent
    virtualLocation: 1
    transitionAnimator: SlideTransition {}
    levelRoadView: road
    pageGroup: pages
    progress: cover.progress
    libraryCardsStat: numbers.item?.libraryCards ?? null
    albumCardsStat: numbers.item?.albumCards ?? null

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
            itemFile: Qt.resolvedUrl("LevelRow.qml")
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

            LazyLoader {
                id: numbers
                width: parent.width
                shown: profilePage.visible
                sourceComponent: ProfilePage { screen: menu }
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

    WaitingCover { id: cover; z: 1; anchors.fill: parent }
}
