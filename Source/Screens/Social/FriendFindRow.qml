import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A player in the search results.
FriendFindItem {
    id: row

    width: parent ? parent.width : 0
    height: look.height + Style.gap
    pushScale: 1
    face: look
    battleButton: battle
    addButton: add
    motion: FriendMotion {}

    FriendFace {
        id: look
        player: row
        ChallengeButton { id: battle; player: row; visible: row.isFriend }
        TextButton {
            id: add
            objectName: "AddButton"
            visible: !row.isFriend
            width: battle.width
            height: battle.height
            colors: Style.greenPlate
            TextTranslator { textId: "lbl_add_friend" }
        }
    }
}
