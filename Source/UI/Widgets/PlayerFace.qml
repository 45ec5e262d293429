import QtQuick
import Olvex.UI

// A player's round face: `PlayerFace { width: 120; height: 120; address: player.avatar }`
PictureSlot {
    radius: width / 2
    fallback: "Player"
    // A larger picture gets its round edge in the background, and nothing would be seen meanwhile.
    maximumWidth: Math.ceil(width * Style.pixelsPerUnit)
}
