import QtQuick
import Olvex.UI

// The window of a popup: a board that pops up while the light behind it goes down. It is as high as it is told:
//
//     PopupWindow { height: 1400; TitleText { … } }
PopupPanel {
    id: window

    // What it belongs to, if that is a popup, opens and closes with these.
    property Sound openSound: Sounds.open
    property Sound closeSound: Sounds.close
    property bool hasCloseButton: true
    property bool closesBeside: false
    // What the player has stays in the light above.
    property bool belowEconomyBar: false

    readonly property Popup popup: parent as Popup
    readonly property real light: belowEconomyBar ? Style.economyBarHeight : 0

    anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: light / 2 }
    width: parent.width - 2 * Style.margin

    Shade {
        id: shade
        parent: window.parent
        z: -1
        height: Style.screen.height - window.light
        interactable: window.closesBeside
        onClicked: window.popup.Close()
    }
    CloseButton {
        z: 1
        visible: window.hasCloseButton
        onClicked: window.popup.Close()
    }
    PopupEntrance { shade: shade; panel: window }
    Binding { target: window.popup; property: "openSound"; value: window.openSound }
    Binding { target: window.popup; property: "closeSound"; value: window.closeSound }
}
