import QtQuick
import Olvex.Platform
import Olvex.UI

// A drawing among the assets, as sharp as the screen is: `Drawing { file: "Ball"; width: 80 }`. It loads in the
// background. Animate `scale`, not `width`: each new width renders the drawing again.
Picture {
    id: drawing

    property string file
    readonly property int pixels: Math.ceil(width * Style.sharpness)

    // Before it has a width, Qt would render it in a size of its own, in vain.
    source: file && pixels > 0 ? "qrc:/Assets/Pictures/" + file + ".svg" : ""
    sourceSize.width: pixels
    height: implicitWidth > 0 ? width * implicitHeight / implicitWidth : 0
    asynchronous: true
    mipmap: false
}
