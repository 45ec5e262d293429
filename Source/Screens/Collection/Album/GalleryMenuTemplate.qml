import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The open album between its tabs: the years above, the rarities below. At the bottom are the buttons that turn pages.
GalleryMenu {
    id: menu

    readonly property real cell: (width - 128) / 4
    // The additional height of taller screens. A third of it is above the album, the rest around the buttons below.
    readonly property real spare: height - 1920 + 1170 - book.height

    component Arrow: IconButton {
        height: 1.15 * Style.touchHeight
        anchors.verticalCenter: parent.verticalCenter
        pushScale: 0.94
        // The turning page has its own sound.
        sound: null
        file: "Collection/Arrow"
        drawing.width: 84
    }

    anchors.fill: parent
    backBehaviour: Menu.Custom
    transitionAnimator: SlideTransition {}
    opensNext: [Qt.resolvedUrl("PhysicalCard.qml"), "GalleryCardDetailsPopup", "Card3DPopup"]
    book: book
    cardSlotsRoot: places
    navPageRight: on
    navPageLeft: back
    allCardsButton: all
    yearButtons: [newest, second, third, oldest]
    rarityButtons: [basic, advanced, premium, worldCup]
    bookmarksubGroup: rarities
    vipProgressGroup: vip
    redeemButtonState: claimable

    Row {
        id: years
        anchors { right: book.right; rightMargin: Style.gap; bottom: book.top; bottomMargin: 4 }
        layoutDirection: Qt.RightToLeft
        spacing: 10
        opacity: book.controlsAlpha

        BookmarkTab { id: all; width: 0.26 * book.width; height: 100; tint: "#bd7d12" }
        BookmarkTab { id: newest; width: 0.165 * book.width; height: 100; tint: "#2f6fc4" }
        BookmarkTab { id: second; width: 0.165 * book.width; height: 100; tint: "#1d8a50" }
        BookmarkTab { id: third; width: 0.165 * book.width; height: 100; tint: "#b8382f" }
        BookmarkTab { id: oldest; width: 0.165 * book.width; height: 100; tint: "#6f45d6" }
    }
    Item {
        id: rarities
        anchors { left: book.left; right: book.right; top: book.bottom; topMargin: 22 }
        height: 134
        opacity: book.controlsAlpha

        BookmarkTab { id: basic; hangs: true; x: 4 + 0.75 * parent.width; width: parent.width / 4 - 8; height: parent.height; tint: "#6f87a8" }
        BookmarkTab { id: advanced; hangs: true; x: 4 + 0.5 * parent.width; width: basic.width; height: parent.height; tint: "#7d4fe0" }
        BookmarkTab { id: premium; hangs: true; x: 4 + 0.25 * parent.width; width: basic.width; height: parent.height; tint: menu.year === 23 ? "#2a1c44" : "#bd7d12"; picture: menu.year === 23 ? "Album/PremiumBlack" : "Album/Premium" }
        BookmarkTab { id: worldCup; hangs: true; x: 4; width: basic.width; height: parent.height; tint: "#1d9a55" }
    }
    Rectangle {
        anchors { horizontalCenter: rarities.horizontalCenter; top: rarities.top; topMargin: -Style.space }
        width: 120
        height: 112
        radius: 26
        visible: menu.allPageNumber > 0
        opacity: book.controlsAlpha
        color: "#f8eed5"
        border { width: 4; color: "#b8863a" }
        RtlText {
            // The album covers the sign's top.
            anchors { centerIn: parent; verticalCenterOffset: 14 }
            text: menu.allPageNumber
            color: "#4a2f0c"
            font { family: Style.titleFont; pixelSize: 52 }
        }
    }

    BookView {
        id: book
        anchors.horizontalCenter: parent.horizontalCenter
        y: 240 + menu.spare / 3
        width: menu.width - 56
        height: width * 1170 / 1024

        TitleText {
            id: title
            anchors.horizontalCenter: parent.horizontalCenter
            y: 0.5 * (book.height - 3 * 1.4 * menu.cell - 30 - height)
            width: parent.width - 2 * (Style.margin + viewer.width)
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Style.textSize
            wrapMode: Text.NoWrap
            color: "#7a4a12"
            text: menu.title
            font.pixelSize: 66
        }
        IconButton {
            id: viewer
            objectName: "AR"
            anchors { left: parent.left; leftMargin: Style.space; verticalCenter: title.verticalCenter }
            file: "Viewer/AR"
            plate { width: Style.iconSize; height: Style.iconSize }
            drawing.width: 0.66 * Style.iconSize
            onClicked: menu.OpenAR()
        }
        Item {
            id: places
            x: (parent.width - width) / 2
            width: 4 * menu.cell
            height: 3 * 1.4 * menu.cell
            anchors { bottom: parent.bottom; bottomMargin: 26 }

            Repeater {
                model: 12
                CardPlace {
                    x: (3 - index % 4) * menu.cell + (menu.cell - width) / 2
                    y: Math.floor(index / 4) * 1.4 * menu.cell
                    width: 0.885 * menu.cell
                    height: 1.4 * menu.cell
                    start: Qt.point(places.width / 2 - x, 0.3 * places.height - y)
                }
            }
        }
    }

    Item {
        id: foot
        anchors { left: book.left; right: book.right; top: rarities.bottom; topMargin: Style.gap; bottom: parent.bottom; bottomMargin: Style.tabBarHeight + Style.gap }
        opacity: book.controlsAlpha

        Arrow { id: on; anchors.right: parent.right; drawing.rotation: 180 }
        Arrow { id: back; anchors.left: parent.left }
        Row {
            anchors.centerIn: parent
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap

            ScoreElement {
                id: vip
                type: "Vip"
                width: 240
                height: Style.touchHeight
                icon: badge
                value: level
                progress: way

                SlimBar {
                    id: way
                    anchors { left: parent.left; right: badge.horizontalCenter; verticalCenter: parent.verticalCenter }
                    height: 46
                }
                Drawing {
                    id: badge
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    width: 132
                    file: "Economy/Vip"
                }
                RtlText {
                    id: level
                    anchors { centerIn: badge; verticalCenterOffset: 8 }
                    color: Style.text
                    style: Text.Outline
                    styleColor: Style.well
                    font { family: Style.titleFont; pixelSize: 60 }
                }
            }
            TextButton {
                objectName: "RedeemButton"
                anchors.verticalCenter: parent.verticalCenter
                colors: Style.goldPlate
                onClicked: menu.OpenRedeemPage()
                TextTranslator { textId: "gallery_redeem" }
                BadgeDot { id: claimable; anchors { right: parent.right; top: parent.top; margins: -14 } }
            }
        }
    }

    // Blocks input while a page is being turned.
    PointerItem { anchors.fill: parent; visible: book.controlsLocked }
}
