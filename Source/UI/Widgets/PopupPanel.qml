import QtQuick
import Olvex.Platform
import Olvex.UI

// The panel of a popup, in front of its `Shade`. It keeps taps from the shade, which may close the popup.
Panel {
    PointerItem { anchors { fill: parent; margins: -2 * Style.hairline } }
}
