import QtQuick
import Olvex.Platform
import Olvex.UI

// The board of a popup, in front of its shade. Taps on it stay there.
Panel {
    PointerItem { anchors { fill: parent; margins: -2 * Style.hairline } }
}
