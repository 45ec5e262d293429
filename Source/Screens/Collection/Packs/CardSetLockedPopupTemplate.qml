import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

CardSetLockedPopup {
    id: popup

    anchors.fill: parent
    cardItems: [first, second, third]

    PopupColumn {
        id: window
        closesBeside: true

        TitleText { width: parent.width; text: popup.pack.name }
        CardPack {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 300
            face: popup.pack
            greyed: true
            Drawing { anchors { horizontalCenter: parent.right; bottom: parent.bottom; bottomMargin: Style.space } width: 120; file: "Packs/Lock" }
        }
        BodyText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: popup.description
        }
        Item {
            anchors.horizontalCenter: parent.horizontalCenter
            width: cards.width * cards.scale
            height: cards.height * cards.scale
            Row {
                id: cards
                layoutDirection: Qt.RightToLeft
                spacing: 30
                transformOrigin: Item.TopLeft
                scale: Math.min(1, window.column.width / 960)
                CardCell { id: first }
                CardCell { id: second }
                CardCell { id: third }
            }
        }
    }
}
