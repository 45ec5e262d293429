import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A friend. There may be a thousand of them, so a row creates its content when it is first seen.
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
