import QtQuick
import Olvex.Platform
import Olvex.UI

// A drawing around its middle. It is there at once: an effect is over before anything could load.
Picture {
    property string file

    x: -width / 2
    y: -height / 2
    width: 110
    height: width
    source: file ? "qrc:/Assets/Pictures/" + file + ".svg" : ""
    sourceSize.width: Math.ceil(width * Style.sharpness)
}
