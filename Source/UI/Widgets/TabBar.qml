import QtQuick
import Olvex.Platform
import Olvex.UI

// The tabs at the bottom of the game's main screens.
NavigationBar {
    id: bar

    component Tab: NavigationTab {
        id: tab

        required property string picture
        // From 0, not selected, to 1, selected.
        property real rise: 0

        width: tabs.width / tabs.children.length
        height: tabs.height
        // Without this, the row would move the tabs only before drawing, and earlier taps would miss them.
        onWidthChanged: tabs.forceLayout()
        pushScale: 0.92
        sound: Sounds.swipe
        Opens.screen: objectName

        Rectangle {
            anchors { fill: parent; margins: Style.gap }
            radius: Style.radius
            color: Style.gloss
            opacity: tab.rise
        }
        Drawing {
            file: tab.picture
            opacity: tab.interactable ? 1 : 0.3
            width: 1.4 * Style.iconSize
            scale: (1 + 0.4 * tab.rise) / 1.4
            anchors.horizontalCenter: parent.horizontalCenter
            y: (parent.height - height) / 2 - Style.space * tab.rise
        }
        Animator {
            AnimatorState {
                name: "Normal"
                Move {
                    target: tab; property: "rise"
                    from: 1; to: 0; end: Style.quick; easing.type: Easing.OutCubic
                }
            }
            AnimatorState {
                name: "Select"
                Move { target: tab; property: "rise"; end: Style.calm; easing.type: Easing.OutBack }
            }
        }
    }

    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    height: Style.tabBarHeight

    Rectangle {
        x: (bar.width - width) / 2
        width: Style.screen.width
        height: parent.height
        gradient: Gradient {
            GradientStop { position: 0; color: Style.panelTop }
            GradientStop { position: 1; color: Style.panelBottom }
        }
        Rectangle {
            width: parent.width
            height: Style.hairline
            color: Style.panelEdge
        }
    }
    Row {
        id: tabs
        anchors.fill: parent
        // As Persian is read.
        layoutDirection: Qt.RightToLeft

        Tab { objectName: "ShopMenu"; analyticsName: "Shop"; picture: "Shop" }
        Tab {
            id: deck
            objectName: "NewDeckBuilderMenu"
            analyticsName: "Deck"
            picture: "Deck"
            BadgeMark {
                anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: 0.5 * Style.iconSize }
                y: Style.gap - Style.space * deck.rise
                badgeScope: "deck-builder"
            }
        }
        Tab {
            objectName: "HomeMenu"
            analyticsName: "Home"
            picture: "Home"
            FriendlyMatchBadge {
                anchors { right: parent.right; top: parent.top; margins: Style.gap }
                width: challengeDot.width
                height: challengeDot.height
                visual: challengeDot
                BadgeDot { id: challengeDot }
            }
        }
        Tab {
            id: album
            objectName: "GalleryMenu"
            analyticsName: "Album"
            picture: "Album"
            BadgeMark {
                anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: 0.5 * Style.iconSize }
                y: Style.gap - Style.space * album.rise
                badgeScope: "album"
            }
        }
    }
}
