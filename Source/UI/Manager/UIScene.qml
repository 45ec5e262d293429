import QtQuick
import Olvex.UI

// The layers of all that the player sees, from behind to the front. Whoever opens the scene says what stands in the
// first three of them.
UIManager {
    id: manager

    property alias backgroundItems: backgroundLayer.data
    property alias economyBarItems: economyBarLayer.data
    property alias navigationBarItems: navigationBarLayer.data

    component Layer: Item {
        anchors.fill: parent
    }
    // Larger than the game where the screen is.
    component ScreenLayer: Item {
        anchors.centerIn: parent
        width: Style.screenWidth
        height: parent.height
    }

    readonly property real sharpness: game.scale * Screen.devicePixelRatio
    Binding { target: Style; property: "sharpness"; value: manager.sharpness }
    Binding { target: Style; property: "screenWidth"; value: manager.width / game.scale }

    background: backgroundLayer
    economyBar: economyBarLayer
    navigationBar: navigationBarLayer
    uiRoot: game
    fullUIArea: game
    offstage: offstageArea
    menusRoot: menusLayer
    loginBackgroundRoot: loginBackgroundLayer
    frontMenusRoot: frontMenusLayer
    popupsRoot: popupsLayer
    overlayRoot: overlaysLayer
    interactionBlocker: blocker
    wideScreenCuts: cutsLayer
    loginBackgroundTemplate: Qt.resolvedUrl("LoginBackgroundTemplate.qml")

    Item {
        id: game
        anchors.centerIn: parent
        width: manager.uiSize.width
        height: manager.uiSize.height
        scale: manager.height / height

        ScreenLayer { id: backgroundLayer; visible: false }
        Layer { id: menusLayer }
        Layer { id: economyBarLayer; visible: false }
        Layer { id: navigationBarLayer; visible: false }
        Layer { id: loginBackgroundLayer }
        Layer { id: frontMenusLayer }
        Layer { id: popupsLayer }
        Layer { id: overlaysLayer }
        Item { id: offstageArea; x: 10 * manager.width; width: parent.width; height: parent.height }

        ScreenLayer {
            id: blocker
            visible: false
            MouseArea {
                anchors.fill: parent
                acceptedButtons: Qt.AllButtons
                hoverEnabled: true
                onWheel: wheel => wheel.accepted = true
            }
        }

        ScreenLayer {
            id: cutsLayer
            Repeater {
                model: [Qt.AlignLeft, Qt.AlignRight]
                Rectangle {
                    x: modelData === Qt.AlignLeft ? 0 : parent.width - width
                    width: (parent.width - game.width) / 2
                    height: parent.height
                    color: Style.night
                }
            }
        }
    }
}
