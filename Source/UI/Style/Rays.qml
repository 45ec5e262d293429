import QtQuick
import Olvex.UI

// Light behind what a player wins. Its edges may be soft, so one picture serves it at every size.
Drawing {
    file: "Rays"
    sourceSize.width: 500
}
