import QtQuick
import Olvex.Core
import Olvex.UI

// A running clock. Each digit has its own place, so that none moves when another changes: in our fonts a 3 is twice as
// wide as a 1.
Row {
    id: clock

    property string text
    property alias font: metrics.font
    property color color: Style.text
    property bool outlined: true
    readonly property real digitWidth: Math.max(...Array.from("۰۱۲۳۴۵۶۷۸۹", digit => metrics.advanceWidth(digit)))

    readonly property string signs: text.replace(/ /g, "")

    FontMetrics { id: metrics; font { family: Style.titleFont; pixelSize: Style.textSize } }
    Repeater {
        model: clock.signs.length
        PersianDigitsText {
            readonly property string sign: clock.signs.charAt(index)
            width: clock.digitWidth * (sign === ":" ? 0.7 : 1)
            horizontalAlignment: Text.AlignHCenter
            text: sign
            color: clock.color
            style: clock.outlined ? Text.Outline : Text.Normal
            styleColor: Style.well
            font: metrics.font
        }
    }
}
