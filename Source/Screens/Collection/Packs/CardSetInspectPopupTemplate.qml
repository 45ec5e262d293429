import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

CardSetInspectPopup {
    id: popup

    anchors.fill: parent
    rarities: [premium, advance, basic]

    component Rarity: CardSetRarityView {
        id: rarity

        property string textId

        width: parent.width
        height: title.visible ? content.height : 0
        titleObject: title
        collection: cards

        Column {
            id: content
            width: parent.width
            spacing: Style.gap

            Rectangle {
                id: title
                width: parent.width
                height: lines.height + 2 * Style.gap
                radius: Style.radius
                color: Style.well
                border { width: 2 * Style.hairline; color: Style.cardEdges[rarity.rarity] }
                Column {
                    id: lines
                    anchors.centerIn: parent
                    width: parent.width - 2 * Style.space
                    TitleText {
                        width: parent.width
                        font.pixelSize: Style.buttonSize
                        TextTranslator { textId: rarity.textId }
                    }
                    BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: rarity.chance }
                    BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Style.quietText; font.pixelSize: Style.smallSize; text: rarity.experience }
                }
            }
            DigitalCardCollectionView {
                id: cards
                width: parent.width
                height: grid.height * grid.scale
                itemContent: grid
                itemTemplate: Component { CardCell {} }
                Grid {
                    id: grid
                    x: cards.width - width * scale
                    columns: 3
                    spacing: 24
                    layoutDirection: Qt.RightToLeft
                    transformOrigin: Item.TopLeft
                    scale: cards.width / (3 * 300 + 2 * spacing)
                }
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
            TitleText { width: parent.width; horizontalAlignment: Text.AlignRight; text: popup.pack.name }
            BodyText { width: parent.width; text: popup.pack.description }
        }
        ScrollView {
            anchors { left: parent.left; right: parent.right; top: pack.bottom; bottom: parent.bottom; margins: Style.space }
            horizontal: false
            clip: true
            Column {
                width: panel.width - 2 * Style.space - 12
                spacing: Style.space
                Rarity { id: premium; rarity: 2; textId: "lbl_rarity_premium" }
                Rarity { id: advance; rarity: 1; textId: "lbl_rarity_advance" }
                Rarity { id: basic; rarity: 0; textId: "lbl_rarity_basic" }
            }
        }
    }
}
