import QtQuick
import Olvex.UI

// Shows a whole picture of the media server, whatever its proportions:
//
//     PictureSlot { width: 120; height: 120; radius: 60; address: player.avatar; fallback: "Captain" }
//
// With `whole: false`, the picture fills the item, and what sticks out is cut off. `fallback` names a drawing in
// Assets/Pictures, without ".svg".
RemotePicture {
    property string fallback

    whole: true
    fillMode: Image.PreserveAspectCrop
    asynchronous: true
    fallbackSource: fallback ? "qrc:/Assets/Pictures/" + fallback + ".svg" : ""
    sourceSize.width: Math.ceil(width * Style.sharpness)
}
