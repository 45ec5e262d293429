import QtQuick
import Olvex.UI

// The board of a popup, in front of its shade. Taps on it stay there.
Panel {
    MouseArea {
        anchors { fill: parent; margins: -2 * Style.hairline }
        acceptedButtons: Qt.AllButtons
    }
}
