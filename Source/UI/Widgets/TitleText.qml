import QtQuick
import Olvex.Core
import Olvex.UI

// The heading of a screen or a window, in golden letters with a shadow.
RtlText {
    id: title

    property bool hasShadow: true

    horizontalAlignment: Text.AlignHCenter
    wrapMode: Text.Wrap
    color: Style.gold
    font { family: Style.titleFont; pixelSize: Style.titleSize }

    EvenText {
        z: -1
        y: Math.round(title.font.pixelSize * 0.06)
        width: parent.width
        height: parent.height
        horizontalAlignment: title.horizontalAlignment
        verticalAlignment: title.verticalAlignment
        lineHeight: title.lineHeight
        fontSizeMode: title.fontSizeMode
        minimumPixelSize: title.minimumPixelSize
        wrapMode: title.wrapMode
        textFormat: title.textFormat
        text: title.hasShadow ? title.text : ""
        color: Style.shadow
        font: title.font
    }
}
