import QtQuick
import Olvex.UI

// A place for a picture of the media server, which fills it:
//
//     PictureSlot { width: 120; height: 120; radius: 60; address: player.avatar; fallback: "Captain" }
//
// The fallback is a drawing among the assets.
RemotePicture {
    property string fallback

    fillMode: Image.PreserveAspectCrop
    asynchronous: true
    fallbackSource: fallback ? "qrc:/Assets/Pictures/" + fallback + ".svg" : ""
    sourceSize.width: Math.ceil(width * Style.sharpness)
}
