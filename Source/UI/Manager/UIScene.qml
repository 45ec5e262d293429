import QtQuick
import Olvex.Platform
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

    readonly property real sharpness: game.scale * Screen.devicePixelRatio
    Binding { target: Style; property: "sharpness"; value: manager.sharpness }
    Binding { target: Style; property: "screen"; value: Qt.size(manager.width / game.scale, manager.height / game.scale) }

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
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
        width: manager.uiSize.width
        height: manager.uiSize.height
        transformOrigin: Item.Bottom
        scale: (manager.height - manager.coveredHeight) / height

        WholeScreen { id: backgroundLayer; visible: false }
        Layer { id: menusLayer }
        Layer { id: economyBarLayer; visible: false }
        Layer { id: navigationBarLayer; visible: false }
        WholeScreen { id: loginBackgroundLayer }
        Layer { id: frontMenusLayer }
        Layer { id: popupsLayer }
        Layer { id: overlaysLayer }
        Item { id: offstageArea; x: 10 * manager.width; width: parent.width; height: parent.height }

        WholeScreen {
            id: blocker
            visible: false
            PointerItem { anchors.fill: parent }
        }

        WholeScreen {
            id: cutsLayer
            Repeater {
                model: [Qt.AlignLeft, Qt.AlignRight]
                Rectangle {
                    x: modelData === Qt.AlignLeft ? 0 : parent.width - width
                    width: (parent.width - game.width) / 2
                    height: parent.height
                    rotation: modelData === Qt.AlignLeft ? 0 : 180
                    gradient: Gradient {
                        orientation: Gradient.Horizontal
                        GradientStop { position: 0; color: Qt.alpha(Style.night, 0.8) }
                        GradientStop { position: 1; color: "transparent" }
                    }
                }
            }
        }
    }
}
