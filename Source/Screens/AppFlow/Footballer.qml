import QtQuick
import Olvex.UI

// A footballer who runs to the left. His feet are at the item's upper left corner. `way` is the distance that
// he has run, and decides how his legs stand. His poses stand side by side in one drawing, which
// Scripts/make-footballer makes.
Item {
    id: footballer

    property real way: 0

    // The length of two steps.
    readonly property real stride: 500
    readonly property int poses: 20
    readonly property int pose: Math.round(poses * since(0)) % poses
    // From -1, with the knees bent, to 1, in the air.
    readonly property real lift: Math.cos(4 * Math.PI * since(0.42))

    // How much of a stride has passed since `moment`, both as a share of it. A stride begins when the near
    // foot lands.
    function since(moment) {
        const strides = way / stride - moment
        return strides - Math.floor(strides)
    }

    Item {
        id: window
        x: -168
        y: -424
        width: 328
        height: 432
        clip: true

        Drawing {
            readonly property int columns: 5
            file: "Footballer"
            width: columns * window.width
            x: -(footballer.pose % columns) * window.width
            y: -Math.floor(footballer.pose / columns) * window.height
        }
    }
}
