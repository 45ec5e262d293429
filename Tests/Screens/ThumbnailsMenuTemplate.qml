import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// The player's printed cards in a `UIThumbnailView`, which no screen of the game uses.
AppMenu {
    anchors.fill: parent
    showsEconomyBar: false

    UIThumbnailView {
        id: grid
        anchors { fill: parent; margins: Style.margin; bottomMargin: Style.tabBarHeight }
        filterDropDown: kinds
        scrollView: view
        content: cells
        thumbnailTemplate: UICardThumbnail {
            id: cell
            width: cells.cellWidth
            height: cells.cellHeight
            PictureSlot {
                anchors.fill: parent
                address: cell.thumbnail
                fallback: "Album/Thumbnail"
            }
            Rectangle {
                anchors { fill: parent; margins: -8 }
                radius: 24
                visible: cell.selected
                color: "transparent"
                border { width: 8; color: Style.gold }
            }
            BadgeDot { anchors { left: parent.left; bottom: parent.bottom; margins: -10 } visible: cell.count !== 1; text: cell.count }
            BadgeDot { anchors { right: parent.right; top: parent.top; margins: -10 } visible: cell.isNew }
        }

        DropDown { id: kinds; width: parent.width }
        ScrollView {
            id: view
            anchors { fill: parent; topMargin: kinds.height + Style.space }
            clip: true
            horizontal: false
            Item {
                width: view.width
                height: cells.height
                FlexibleGridLayoutGroup {
                    id: cells
                    width: parent.width
                    padding: Style.gap
                    spacing: Style.space
                    layoutDirection: Qt.RightToLeft
                    preferedConstraintSize: 240
                    aspectRatio: 1.4
                }
            }
        }
    }
}
