import QtQuick
import Olvex.Platform
import Olvex.UI

// The icon of something that a card can do. Hidden without a `source`.
Picture {
    width: Style.iconSize
    height: width
    visible: source.toString() !== ""
    sourceSize.width: Math.ceil(width * Style.sharpness)
    asynchronous: true
    mipmap: false
}
