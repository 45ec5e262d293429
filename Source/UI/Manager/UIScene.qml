import QtQuick
import Olvex.Platform
import Olvex.UI

// The layers of all that the player sees, from behind to the front. The background and the bars are empty here: the
// template that uses this one adds their items.
UIManager {
    id: manager

    property alias backgroundItems: backgroundLayer.data
    property alias economyBarItems: economyBarLayer.data
    property alias navigationBarItems: navigationBarLayer.data

    component Layer: Item {
        anchors.fill: parent
    }

    // A viewer that fills the whole screen hides the menus, which go on behind it.
    readonly property real menusOpacity: viewerLayer.visibleChildren.length > 0 ? 0 : 1

    // A popup with `fillsScreen` also covers the sides of a wide screen, so `cutsLayer` needn't darken them.
    readonly property bool isFilled: Array.prototype.some.call(popupsLayer.visibleChildren, popup => popup.fillsScreen === true)

    Binding { target: Style; property: "sharpness"; value: game.scale }
    Binding { target: Style; property: "pixelsPerUnit"; value: game.scale * manager.Screen.devicePixelRatio }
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
    frontPopupsRoot: frontPopupsLayer
    wideScreenCuts: cutsLayer
    loginBackgroundTemplate: Qt.resolvedUrl("LoginBackgroundTemplate.qml")
    // The screen stays dark for a moment, since the next popup may open. Then it becomes bright.
    duskTemplate: Rectangle {
        id: dusk

        property real darkness
        // A whole night lasts until the next screen has faded in. Otherwise the one behind it would flash up.
        readonly property real night: darkness > 0.99 ? 0.15 : 0

        color: Qt.alpha(Style.shade, 1)

        ShadeLift {}
        Animator {
            AnimatorState {
                name: "Dawn"
                Move {
                    target: dusk; property: "opacity"
                    from: dusk.darkness; to: 0; start: dusk.night; end: start + 0.25
                    // Menus lie below it, and the next one must not slide in in the dark.
                    easing.type: menusLayer.visibleChildren.length > 1 ? Easing.OutQuad : Easing.InQuad
                }
            }
        }
    }

    // Outside the scene, so that no search for an object finds a prewarmed one.
    PrewarmedObjects { parent: manager.parent; width: game.width; height: game.height }

    Item {
        id: game
        x: (manager.width - width) / 2
        anchors.bottom: parent.bottom
        width: manager.uiSize.width
        height: manager.uiSize.height
        transformOrigin: Item.Bottom
        scale: (manager.height - manager.coveredHeight) / height

        CoverableLayer {
            anchors.fill: parent
            opacity: manager.menusOpacity
            covered: [viewerLayer, popupsLayer, frontPopupsLayer].some(layer => layer.visibleChildren.length > 0)

            WholeScreen { id: backgroundLayer; visible: false }
            Layer { id: menusLayer }
            Layer { id: economyBarLayer; visible: false }
            Layer { id: navigationBarLayer; visible: false; SlideTransition {} }
            WholeScreen { id: loginBackgroundLayer }
            Layer { id: frontMenusLayer }
        }
        Layer { id: viewerLayer; objectName: "Viewer" }
        Layer { id: popupsLayer }
        Layer { id: overlaysLayer }
        Item {
            id: offstageArea
            x: 10 * manager.width
            width: parent.width
            height: parent.height
        }

        WholeScreen {
            id: blocker
            visible: false
            PointerItem { anchors.fill: parent }
        }
        Layer { id: frontPopupsLayer }
        FocusFrame { home: offstageArea }

        WholeScreen {
            id: cutsLayer
            opacity: manager.isFilled ? 0 : manager.menusOpacity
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
