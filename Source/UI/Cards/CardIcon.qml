import QtQuick
import Olvex.UI

// What a card can do, as a picture. Without one there is nothing.
Image {
    width: Style.iconSize
    height: width
    visible: source.toString() !== ""
    sourceSize.width: Math.ceil(width * Style.sharpness)
    asynchronous: true
}
