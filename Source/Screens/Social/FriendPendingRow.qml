import QtQuick
import Olvex.Screens
import Olvex.UI

// Somebody who waits for the player's answer.
FriendPendingItem {
    id: row

    component Answer: IconButton {
        width: Style.touchHeight - Style.gap
        plate.opacity: interactable ? 1 : 0.5
        drawing.width: 0.5 * Style.iconSize
    }

    width: parent ? parent.width : 0
    height: look.height + Style.gap
    pushScale: 1
    face: look
    addButton: accept
    deleteButton: decline
    motion: FriendMotion {}

    FriendFace {
        id: look
        player: row
        Answer { id: decline; objectName: "DeleteButton"; file: "Close"; colors: Style.redPlate }
        Answer { id: accept; objectName: "AddButton"; file: "Tick"; colors: Style.greenPlate }
    }
}
