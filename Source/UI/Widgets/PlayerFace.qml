import QtQuick
import Olvex.UI

// A player's face, round by default: `PlayerFace { width: 120; height: 120; address: player.avatar }`
PictureSlot {
    whole: false
    radius: width / 2
    fallback: "Player"
    // Many faces may get their round edges in one frame, so they have to be small.
    maximumWidth: Math.ceil(width * Style.pixelsPerUnit)
}
