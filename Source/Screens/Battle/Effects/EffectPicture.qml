import QtQuick
import Olvex.Platform
import Olvex.UI

// A drawing whose middle is at its parent's origin. It loads synchronously: an effect is too short to wait for it.
Picture {
    property string file

    x: -width / 2
    y: -height / 2
    width: 110
    height: width
    source: file ? "qrc:/Assets/Pictures/" + file + ".svg" : ""
    sourceSize.width: Math.ceil(width * Style.sharpness)
}
