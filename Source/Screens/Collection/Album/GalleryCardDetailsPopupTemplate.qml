import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The 3D card, and texts about it below. In place of a card that the player lacks, there is a question mark.
GalleryCardDetailsPopup {
    id: popup

    // Above the panel there is room for the card.
    readonly property real cardHeight: panel.y
    // Fades in everything around the card, from 0 to 1.
    property real unfolding: 1

    component Action: TextButton { width: (foot.width - (foot.count - 1) * Style.gap) / foot.count }
    // Shows the card's video, or the card in AR.
    component LiveAction: IconButton {
        plate { width: Style.iconSize; height: Style.iconSize }
        drawing { width: 0.62 * Style.iconSize; color: colors.text }
    }
    component Title: TitleText {
        width: parent.width
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Style.smallSize
        wrapMode: Text.NoWrap
        ThemableText { key: "Title" }
    }

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    theme: themes
    stateHandler: states
    closeButton: close
    showInAlbumButton: inAlbum
    card3DView: view
    infoContent: info
    roleInfo: roleInfo
    storyInfo: storyInfo
    descriptionPanel: story
    descriptionOpenButton: openStory
    view3DButton: view3D
    videoButton: video
    arButton: ar

    ThemeAsset {
        id: themes
        ThemeEntry {
            name: "Bronze"
            ThemeStyle { key: "Light"; color: Style.cardFields[0].top }
            ThemeStyle { key: "Title"; color: Style.text }
        }
        ThemeEntry {
            name: "Silver"
            ThemeStyle { key: "Light"; color: Style.cardFields[1].top }
            ThemeStyle { key: "Title"; color: "#dccbff" }
        }
        ThemeEntry {
            name: "Gold"
            ThemeStyle { key: "Light"; color: Style.cardFields[2].top }
            ThemeStyle { key: "Title"; color: Style.gold }
        }
    }

    Shade { night: 0.85 }
    // The light of the card's rarity.
    Picture {
        anchors.horizontalCenter: parent.horizontalCenter
        y: (popup.cardHeight - height) / 2
        width: 1.7 * popup.cardHeight
        height: width
        sourceSize.width: Style.raysWidth
        source: "qrc:/Assets/Pictures/Rays.svg"
        asynchronous: true
        opacity: 0.4 * popup.unfolding
        ThemableImage { key: "Light" }
    }
    Card3DView {
        id: view
        anchors.fill: parent
        origin: popup.origin
        room: Qt.rect(0, 0, width, popup.cardHeight)
    }
    Item {
        id: board
        y: (1 - popup.unfolding) * Style.section
        width: parent.width
        height: parent.height
        opacity: popup.unfolding

        PopupPanel {
            id: panel
            anchors { horizontalCenter: parent.horizontalCenter; bottom: foot.top; bottomMargin: Style.space }
            width: parent.width - 2 * Style.space
            height: 560
            CloseButton { id: close }
        }
        PageSelector {
            id: states
            anchors { fill: panel; margins: Style.space + Style.gap }
            skipAnimation: true

            Item {
                anchors.fill: parent

                Drawing {
                    id: unknown

                    property real growth: 1
                    readonly property point middle: Qt.point(popup.width / 2 - states.x, popup.cardHeight / 2 - states.y)
                    readonly property point start: popup.origin.width > 0 ? Qt.point(popup.origin.x + popup.origin.width / 2 - states.x, popup.origin.y + popup.origin.height / 2 - states.y) : middle
                    readonly property real startScale: popup.origin.width / width

                    width: 0.86 * popup.cardHeight / 1.4
                    x: start.x + (middle.x - start.x) * growth - width / 2
                    y: start.y + (middle.y - start.y) * growth - 0.7 * width
                    scale: startScale + (1 - startScale) * growth
                    file: "Album/Thumbnail"

                    TitleText {
                        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 0.08 * parent.height }
                        text: "؟"
                        color: Style.ice
                        font.pixelSize: 0.42 * parent.height
                    }
                }
                Column {
                    anchors.centerIn: parent
                    width: parent.width
                    spacing: Style.space
                    Title { text: popup.nameUnknown }
                    TitleText { width: parent.width; text: popup.kind; color: Style.text; font.pixelSize: Style.buttonSize }
                    BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Style.quietText; TextTranslator { textId: "gallery_missing" } }
                }
                Animator {
                    AnimatorState {
                        Move { target: unknown; property: "growth"; end: 0.36; easing.type: Easing.OutBack }
                    }
                }
            }
            Item {
                anchors.fill: parent

                Item {
                    id: info
                    anchors.fill: parent
                    RoleInfo { id: roleInfo; anchors.fill: parent }
                    UIJournalCardDetailView {
                        id: storyInfo
                        anchors.fill: parent
                        Title { id: storyName; text: storyInfo.name }
                        LongText {
                            y: storyName.height + (room - height) / 2
                            width: parent.width
                            room: parent.height - storyName.height
                            window: panel
                            text: storyInfo.description
                        }
                    }
                }
                Item {
                    id: story
                    anchors.fill: parent

                    Title { id: roleName; text: roleInfo.name }
                    LongText {
                        y: roleName.height + (room - height) / 2
                        width: parent.width
                        room: closeStory.y - roleName.height
                        window: panel
                        text: roleInfo.description
                    }
                    TextButton {
                        id: closeStory
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                        onClicked: popup.ShowDescription(false)
                        TextTranslator { textId: "gallery_description_close" }
                    }
                    Animator {
                        AnimatorState {
                            Move { target: story; property: "scale"; end: 0.25; easing.type: Easing.InOutSine }
                        }
                    }
                }
            }
        }
        Row {
            anchors { right: panel.right; rightMargin: Style.gap; verticalCenter: panel.top; verticalCenterOffset: -Style.gap }
            layoutDirection: Qt.RightToLeft
            LiveAction { id: ar; file: "Viewer/AR"; colors: Style.goldPlate }
            LiveAction { id: video; file: "Film/Play" }
        }
        Row {
            id: foot
            readonly property int count: (view3D.visible ? 1 : 0) + (openStory.visible ? 1 : 0) + (inAlbum.visible ? 1 : 0)
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.margin }
            width: parent.width - 2 * Style.space
            height: Style.touchHeight
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap

            Action { id: view3D; TextTranslator { textId: "gallery_view_3d" } }
            Action { id: openStory; TextTranslator { textId: "gallery_description" } }
            Action { id: inAlbum; TextTranslator { textId: "gallery_show_in_album" } }
        }
    }

    Animator {
        AnimatorState {
            Move { target: popup; property: "unfolding"; end: 0.3; easing.type: Easing.OutCubic }
        }
    }
}
