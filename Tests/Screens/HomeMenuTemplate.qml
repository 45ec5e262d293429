import QtQuick
import Olvex.UI

// Stands for the home screen where a test has to arrive there.
AppMenu {
    anchors.fill: parent
}
