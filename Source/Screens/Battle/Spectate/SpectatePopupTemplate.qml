import QtQuick
import Olvex.Screens
import Olvex.UI

SpectatePopup {
    id: popup

    anchors.fill: parent
    content: window.rows
    buttonTemplate: TextButton { width: window.rows.width }

    DeveloperList { id: window; title: "Recorded matches" }
}
