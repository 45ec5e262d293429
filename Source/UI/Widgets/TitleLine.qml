import QtQuick
import Olvex.UI

// A title whose length is up to the server, in the room of one line. If it is too long, its letters get smaller, and
// below half their size it takes a second line.
TitleText {
    id: title

    // The smallest letters of a single line.
    property real smallest: font.pixelSize / 2
    readonly property bool isLong: metrics.advanceWidth * smallest > width * font.pixelSize

    height: isLong ? Math.ceil(metrics.height) : implicitHeight
    wrapMode: isLong ? Text.Wrap : Text.NoWrap
    fontSizeMode: isLong ? Text.VerticalFit : Text.HorizontalFit

    TextMetrics { id: metrics; font: title.font; text: title.text }
}
