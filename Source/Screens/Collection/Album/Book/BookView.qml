import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The open album. Its children lie on the page, and fade out while that is turned.
AlbumBook {
    id: book

    // How far each of up to three sheets is turned, from 0 to 1.
    property real first: 0
    property real second: 0
    property real third: 0
    // While a page is turned, a snapshot of the cards is on the sheet that moves, or on the page below it. The real
    // cards are hidden meanwhile. With `isBack` they are fully visible, though the other controls still fade in.
    property bool isSheetPrinted: false
    property bool isPagePrinted: false
    property bool isHidden: false
    property bool isBack: false
    property real cover: 0

    default property alias content: content.data

    component Turn: Move {
        target: book
        to: 1 - from
        end: 0.68
        easing.type: from ? Easing.InOutQuad : Easing.InOutCubic
    }
    // Resets what an interrupted animation has left: the next page may be turned before the last one lies still.
    component NoTurn: Track {
        target: book
        TrackKey { value: 0.0 }
    }
    component Off: Track {
        target: book
        TrackKey { value: false }
    }
    component Switch: Track {
        id: flag
        property real from: 0
        property real to: 0.75
        target: book
        TrackKey { at: 0; value: flag.from === 0 }
        TrackKey { at: flag.from; value: true }
        TrackKey { at: flag.to; value: false }
    }

    // The cards leave with the sheet.
    component Leftwards: AnimatorState {
        Switch { property: "isHidden"; to: 0.25 }
        Switch { property: "isSheetPrinted" }
        Off { property: "isPagePrinted" }
        Off { property: "isBack" }
    }
    // The old cards stay on the page until the sheet covers them. The new ones are on the sheet from halfway on until it
    // has landed.
    component Rightwards: AnimatorState {
        Switch { property: "isPagePrinted"; to: 0.5 }
        Switch { property: "isHidden"; to: 0.5 }
        Switch { property: "isSheetPrinted"; from: 0.36; to: 0.5 }
        Switch { property: "isBack"; from: 0.5 }
    }
    component Sheet: TurningPage {
        width: book.width
        height: book.height
        pixelsPerUnit: world.pixelsPerUnit
    }

    pageAnimator: pages
    bookAnimator: opening
    closedBook: closed
    openDelay: Style.calm

    // The cover, and the sheets in it.
    Rectangle {
        anchors { fill: parent; leftMargin: -18; topMargin: -14; rightMargin: -22; bottomMargin: -22 }
        radius: 26
        color: "#0b6b3d"
        border { width: 5; color: Style.night }
    }
    Repeater {
        model: 4
        Rectangle {
            x: 2 * (4 - index)
            y: 2 * (4 - index)
            width: book.width
            height: book.height
            radius: 4
            color: index % 2 ? "#d9c596" : "#b99d62"
        }
    }
    Rectangle { anchors.fill: parent; color: "#f4e8ca" }
    // A prewarmed book (PrewarmedObjects.h) doesn't load its large drawings yet.
    LazyLoader { shown: book.visible; sourceComponent: Drawing { width: book.width; file: "Album/Page" } }
    Item {
        anchors.fill: parent
        opacity: book.isHidden && (sheet.isPrinted || page.isDone) ? 0 : book.isBack ? 1 : book.controlsAlpha
        Item { id: content; anchors.fill: parent }
    }
    // Until the snapshot is done, the cards themselves are still there. Both together would be too dark.
    PageSnapshot { id: page; anchors.fill: parent; printed: book.isPagePrinted ? content : null; visible: printed; opacity: isDone ? 1 : 0.01 }

    World {
        id: world
        readonly property real pixelsPerUnit: height / 20
        // Higher than the book: that moves the viewer away, so the perspective is weaker.
        anchors { fill: parent; topMargin: -0.5 * book.height; bottomMargin: -0.5 * book.height }

        Sheet { turned: book.third }
        Sheet { turned: book.second }
        Sheet { id: sheet; turned: book.first; printed: book.isSheetPrinted ? content : null; isLanding: book.isPagePrinted }

        Item {
            id: closed

            Item {
                id: lid

                readonly property real angle: Math.PI * book.cover
                readonly property real reach: (book.width + 40) / world.pixelsPerUnit

                width: book.width + 40
                height: book.height + 40
                visible: book.cover < 1
                transform: Projection { id: lidSight; place: lidPlace; pixelsPerUnit: world.pixelsPerUnit }

                Place {
                    id: lidPlace
                    position: Qt.vector3d((-book.width / 2 - 18) / world.pixelsPerUnit + lid.reach / 2 * Math.cos(lid.angle), 0, -lid.reach / 2 * Math.sin(lid.angle))
                    angles: Qt.vector3d(0, 180 * book.cover, 0)
                }
                Rectangle {
                    anchors.fill: parent
                    radius: 26
                    color: "#0b6b3d"
                    Drawing { width: parent.width; file: lid.visible ? "Album/Cover" : ""; visible: !lidSight.showsBack }
                    Rectangle { anchors { fill: parent; margins: 22 } color: "#d9c596"; visible: lidSight.showsBack }
                }
                TitleText {
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 0.16 * parent.height }
                    visible: !lidSight.showsBack
                    color: Style.gold
                    style: Text.Outline
                    styleColor: Style.night
                    font.pixelSize: 1.8 * Style.titleSize
                    TextTranslator { textId: "gallery_title" }
                }
                Rectangle {
                    anchors.fill: parent
                    radius: 26
                    color: Style.night
                    opacity: 0.5 * Math.sin(lid.angle)
                }
            }
        }
    }

    Animator {
        id: opening
        AnimatorState {}
        AnimatorState {
            name: "Open"
            Move { target: book; property: "cover"; end: 0.8; easing.type: Easing.InOutCubic }
            // The first sheets turn with the cover.
            Turn { property: "first"; start: 0.12; end: 0.86 }
            Turn { property: "second"; start: 0.22; end: 0.95 }
        }
    }
    Animator {
        id: pages
        AnimatorState {}
        Leftwards {
            name: "SingleLeft"
            Turn { property: "first" }
            NoTurn { property: "second" }
            NoTurn { property: "third" }
        }
        Rightwards {
            name: "SingleRight"
            Turn { property: "first"; from: 1; end: 0.5 }
            NoTurn { property: "second" }
            NoTurn { property: "third" }
        }
        Leftwards {
            name: "MultiLeft"
            Turn { property: "first"; end: 0.54 }
            Turn { property: "second"; start: 0.07; end: 0.61 }
            Turn { property: "third"; start: 0.14; end: 0.68 }
        }
        Rightwards {
            name: "MultiRight"
            Turn { property: "third"; from: 1; end: 0.4 }
            Turn { property: "second"; from: 1; start: 0.05; end: 0.45 }
            Turn { property: "first"; from: 1; start: 0.1; end: 0.5 }
        }
    }
}
