import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A friend. The challenge is golden while they are there to take it. There may be a thousand friends: a row gets its
// face when it is first seen.
FriendListItem {
    id: row

    width: parent ? parent.width : 0
    height: look.height + Style.gap
    pushScale: 0.98
    sound: Sounds.click
    face: look
    motion: FriendMotion {}
    deletePanel: FriendDeletePanel { friend: row }

    Item {
        id: look
        visible: false
        width: row.width
        height: Style.touchHeight + Style.gap
        onVisibleChanged: if (visible) content.active = true

        Loader {
            id: content
            active: false
            sourceComponent: FriendFace {
                visible: true
                player: row
                ChallengeButton {
                    id: battle
                    player: row
                    Component.onCompleted: row.battleButton = battle
                }
            }
        }
    }
}
