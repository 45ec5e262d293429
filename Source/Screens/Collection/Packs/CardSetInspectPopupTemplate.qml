import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

CardSetInspectPopup {
    id: popup

    anchors.fill: parent
    contents: contents

    // A rarity with its chance and experience.
    component Title: CardSetRow {
        id: title

        // The list's own spacing is a part of the gaps above and below the board.
        height: board.y + board.height + Style.gap - contents.spacing

        Rectangle {
            id: board
            y: Style.space - contents.spacing
            width: parent.width
            height: lines.height + 2 * Style.gap
            radius: Style.radius
            color: Style.well
            border { width: 2 * Style.hairline; color: Style.cardEdges[title.rarity] }
            Column {
                id: lines
                anchors.centerIn: parent
                width: parent.width - 2 * Style.space
                TitleText {
                    width: parent.width
                    font.pixelSize: Style.buttonSize
                    TextTranslator { textId: ["lbl_rarity_basic", "lbl_rarity_advance", "lbl_rarity_premium"][title.rarity] }
                }
                BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: title.chance }
                ShortText { width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Style.quietText; font.pixelSize: Style.smallSize; text: title.experience }
            }
        }
    }

    component Cards: CardSetRow {
        id: cards

        collection: cells

        DigitalCardCollectionView {
            id: cells
            itemContent: row
            itemFile: Qt.resolvedUrl("../UI/CardCell.qml")
            useObjectPooling: true

            Row {
                id: row
                width: 3 * 300 + 2 * spacing
                spacing: 24
                layoutDirection: Qt.RightToLeft
                transformOrigin: Item.TopLeft
                scale: cards.width / width
            }
        }
    }

    PopupWindow {
        id: panel
        width: parent.width - 2 * Style.space
        height: parent.height - 2 * Style.section

        CardPack { id: pack; anchors { right: parent.right; top: parent.top; margins: Style.space } width: 190; face: popup.pack; asynchronous: true }
        Column {
            anchors { left: parent.left; right: pack.left; verticalCenter: pack.verticalCenter; leftMargin: Style.section; rightMargin: Style.space }
            spacing: Style.gap
            TitleLine { width: parent.width; horizontalAlignment: Text.AlignRight; text: popup.pack.name }
            BodyText { width: parent.width; visible: text !== ""; text: popup.pack.description }
        }
        CardSetContentsView {
            id: contents
            readonly property real cardScale: width / (3 * 300 + 2 * 24)
            anchors { left: parent.left; right: parent.right; top: pack.bottom; bottom: parent.bottom; margins: Style.space }
            spacing: 24 * cardScale
            // The first title needs no space above it.
            topPadding: spacing - Style.space
            cardHeight: 420 * cardScale
            itemTemplate: Component { Cards {} }
            titleTemplate: Component { Title {} }
        }
        ListEdges { list: contents; window: panel }
    }
}
