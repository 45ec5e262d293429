import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A friend. The challenge is golden while they are there to take it.
FriendListItem {
    id: row

    width: parent ? parent.width : 0
    height: look.height + Style.gap
    pushScale: 0.98
    sound: Sounds.click
    face: look
    battleButton: battle
    motion: FriendMotion {}
    deletePanel: FriendDeletePanel { friend: row }

    FriendFace {
        id: look
        player: row
        ChallengeButton { id: battle; player: row }
    }
}
