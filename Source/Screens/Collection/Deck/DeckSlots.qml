import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// All twenty places of the deck at once, five in a row.
DeckPage {
    id: page

    collectionView: places
    backButton: back
    clearButton: clear

    Item {
        id: head
        x: Style.gap
        width: parent.width - 2 * x
        height: Style.touchHeight

        IconButton {
            id: back
            anchors.verticalCenter: parent.verticalCenter
            sound: Sounds.swipe
            file: "Collection/Arrow"
            plate { width: 112; height: 112 }
            drawing.width: 64
        }
        TitleText {
            anchors.centerIn: parent
            text: page.deckName
        }
        // It clears the deck without a question, so it is where a thumb doesn't hit it by accident.
        TextButton {
            id: clear
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            height: 0.8 * Style.touchHeight
            colors: PlateColors { top: Style.panelTop; bottom: Style.panelBottom; lip: Style.well; text: Style.danger }
            TextTranslator { textId: "lbl_deck_clear" }
        }
    }
    Row {
        id: attributes
        anchors.horizontalCenter: parent.horizontalCenter
        // On a tall phone the deck stands in the middle.
        y: head.height + (parent.height - head.height - height - places.height - 3 * Style.space - Style.textSize) / 2
        layoutDirection: Qt.RightToLeft
        spacing: Style.gap
        Repeater {
            model: ["Control", "Speed", "Accuracy", "Power", "Leadership"]
            Rectangle {
                width: 150
                height: 72
                radius: height / 2
                color: Style.well
                border { width: 4; color: page.attributeColors[index] }
                Drawing {
                    anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
                    width: 52
                    file: "Cards/pa-" + modelData
                }
                RtlText {
                    anchors { left: parent.left; right: parent.right; rightMargin: 60; verticalCenter: parent.verticalCenter }
                    horizontalAlignment: Text.AlignHCenter
                    text: page.attributeCounts[index] ?? 0
                    color: Style.text
                    font { family: Style.titleFont; pixelSize: 44 }
                }
            }
        }
    }
    DigitalCardCollectionView {
        id: places
        anchors { horizontalCenter: parent.horizontalCenter; top: attributes.bottom; topMargin: Style.space }
        width: parent.width - 2 * Style.gap
        height: grid.height * grid.scale
        itemContent: grid
        useObjectPooling: true
        itemFile: Qt.resolvedUrl("../UI/CardCell.qml")
        nullTemplate: Component { DeckHole {} }

        Grid {
            id: grid
            columns: 5
            spacing: Style.gap
            layoutDirection: Qt.RightToLeft
            transformOrigin: Item.TopLeft
            scale: places.width / (5 * 300 + 4 * spacing)
        }
    }
    ShortText {
        anchors { horizontalCenter: parent.horizontalCenter; top: places.bottom; topMargin: Style.space }
        visible: page.isIncomplete
        color: Style.gold
        TextTranslator { textId: "lbl_deck_incomplete" }
    }
}
