import QtQuick
import Olvex.Screens
import Olvex.UI

// Somebody who waits for the player's answer.
FriendPendingItem {
    id: row

    component Answer: BaseButton {
        id: answer

        property string picture
        property alias colors: plate.colors

        width: Style.touchHeight - Style.gap
        height: width
        sound: Sounds.click

        Plate {
            id: plate
            anchors.fill: parent
            pressed: answer.look === BaseButton.Pressed
            opacity: answer.interactable ? 1 : 0.5
            Drawing {
                anchors.centerIn: parent
                file: answer.picture
                width: 0.5 * Style.iconSize
            }
        }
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
        Answer { id: decline; objectName: "DeleteButton"; picture: "Close"; colors: Style.redPlate }
        Answer { id: accept; objectName: "AddButton"; picture: "Tick"; colors: Style.greenPlate }
    }
}
