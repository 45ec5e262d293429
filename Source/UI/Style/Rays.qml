import QtQuick
import Olvex.UI

// Light behind what a player wins. Where it fills the screen, it has a sharper picture of its own.
Drawing {
    file: "Rays"
    sourceSize.width: Style.raysWidth
}
