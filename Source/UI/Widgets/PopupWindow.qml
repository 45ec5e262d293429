import QtQuick
import Olvex.UI

// The window of a popup, with its shade, opening animation, sounds and close button. It needs a height:
//
//     PopupWindow { height: 1400; TitleText { … } }
PopupPanel {
    id: window

    // If the window's parent is a popup, that plays these sounds when it opens and closes.
    property Sound openSound: Sounds.open
    property Sound closeSound: Sounds.close
    property bool hasCloseButton: true
    property bool closesBeside: false
    // Doesn't darken the `EconomyBar` above the window.
    property bool belowEconomyBar: false
    // 0 in the middle of the screen, 1 at the top, where no phone's keyboard covers the window.
    property real lift: 0

    readonly property Popup popup: parent as Popup

    anchors {
        horizontalCenter: parent.horizontalCenter
        verticalCenter: parent.verticalCenter
        verticalCenterOffset: belowEconomyBar ? Style.economyBarHeight / 2 : lift * (Style.margin - (parent.height - fit.yScale * height) / 2)
    }
    width: parent.width - 2 * Style.margin
    // The server's texts may make the window too high. Then it shrinks as a whole, and its buttons stay on the screen.
    transform: Scale {
        id: fit
        readonly property real room: window.parent.height - (window.belowEconomyBar ? Style.economyBarHeight : 0) - 2 * Style.space
        origin { x: window.width / 2; y: window.height / 2 }
        xScale: yScale
        yScale: Math.min(1, room / window.height)
    }

    Shade {
        parent: window.parent
        z: -1
        belowEconomyBar: window.belowEconomyBar
        interactable: window.closesBeside
        onClicked: window.popup.Close()
    }
    CloseButton {
        z: 1
        visible: window.hasCloseButton
        onClicked: window.popup.Close()
    }
    PopupEntrance { panel: window }
    Binding { target: window.popup; property: "openSound"; value: window.openSound }
    Binding { target: window.popup; property: "closeSound"; value: window.closeSound }
}
