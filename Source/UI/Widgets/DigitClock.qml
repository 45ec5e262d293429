import QtQuick
import Olvex.Core
import Olvex.UI

// Shows a time that runs. It has no timer: bind `text` to the time. It is always as wide as with the widest seconds, so
// nothing moves but the digits that run: in our fonts a 3 is twice as wide as a 1.
PersianDigitsText {
    id: clock

    property bool outlined: true
    readonly property string widestDigit: Array.from("۰۱۲۳۴۵۶۷۸۹").reduce((one, other) => metrics.advanceWidth(other) > metrics.advanceWidth(one) ? other : one)

    width: Math.ceil(metrics.advanceWidth(text.replace(/[۰-۹]{2}$/, widestDigit + widestDigit)))
    horizontalAlignment: Text.AlignLeft
    color: Style.text
    style: outlined ? Text.Outline : Text.Normal
    styleColor: Style.well
    font { family: Style.titleFont; pixelSize: Style.textSize }

    FontMetrics { id: metrics; font: clock.font }
}
