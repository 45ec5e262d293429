import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The card packs of one tier, and a small part of the next one beside them. The promoted pack moves gently, all others
// are still.
Item {
    id: shelf
    objectName: "CardSetShelf"

    property bool payByGem: false
    readonly property alias view: view
    readonly property real tierWidth: 694
    // How much larger a pack is on a tall screen.
    readonly property real growth: Style.screen.height > 2100 ? 32 : 0

    height: 450 + 1.72 * growth

    ThemeAsset {
        id: looks
        ThemeEntry { name: "Normal"; ThemeStyle { key: "Pack"; material: ThemeMaterial { greyed: false } } }
        ThemeEntry { name: "Locked"; ThemeStyle { key: "Pack"; material: ThemeMaterial { greyed: true } } }
    }

    component Line: ShortText {
        anchors.centerIn: parent
        font.pixelSize: Style.smallSize
    }
    component SmallPrice: Price { spacing: 4; iconWidth: 40; fontSize: 36 }
    component Tile: CardSetItemView {
        id: tile

        width: (shelf.tierWidth - 2 * Style.gap) / 3
        height: shelf.height - 64
        pushScale: 0.95
        sound: Sounds.click
        payByGem: shelf.payByGem
        stateSelector: states
        stateTheme: looks
        promoteFx: promotion

        LazyLoader {
            id: promotion
            anchors.centerIn: pack
            sourceComponent: Rays { width: 1.5 * tile.width; opacity: 0.8 }
        }
        CardPack {
            id: pack
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 8 }
            width: 158 + shelf.growth
            face: tile.pack
            asynchronous: true
            ThemableImage { key: "Pack" }
            Animator {
                AnimatorState { when: !promotion.visible }
                AnimatorState {
                    name: "Promoted"
                    loops: true
                    halfRate: true
                    when: promotion.visible
                    Track {
                        target: pack
                        property: "rotation"
                        TrackKey { at: 0; value: -2.0 }
                        TrackKey { at: 1.2; value: 2.0; easing.type: Easing.InOutSine }
                        TrackKey { at: 2.4; value: -2.0; easing.type: Easing.InOutSine }
                    }
                }
            }
        }
        // As soon as a finger touches the pack, the large pictures in its window begin to load.
        Loader {
            active: tile.look === BaseButton.Pressed
            visible: false
            sourceComponent: CardPack { width: 380; face: tile.pack; asynchronous: true }
        }
        TitleLine {
            anchors { top: pack.bottom; topMargin: 6; horizontalCenter: parent.horizontalCenter }
            width: parent.width - Style.gap
            hasShadow: false
            text: tile.pack.name
            color: Style.text
            font.pixelSize: 40
        }
        PageSelector {
            id: states
            anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
            width: parent.width
            height: 52

            Rectangle {
                objectName: "Normal"
                anchors.horizontalCenter: parent.horizontalCenter
                width: prices.width + 28
                height: parent.height
                radius: height / 2
                color: Style.well
                Row {
                    id: prices
                    anchors.centerIn: parent
                    layoutDirection: Qt.RightToLeft
                    spacing: 10
                    SmallPrice { file: shelf.payByGem ? "Rewards/Gem" : "Rewards/Gold"; text: tile.resourcePrice }
                    LazyLoader { shown: !shelf.payByGem; sourceComponent: SmallPrice { source: tile.tokenIcon; text: tile.tokenPrice } }
                }
            }
            Item { objectName: "Completed"; anchors.fill: parent; Drawing { anchors.centerIn: parent; width: 60; file: "Check" } }
            Item { objectName: "Locked"; anchors.fill: parent }
        }
    }
    component Tier: Item {
        id: tier
        property int number
        property alias lock: lock
        property alias first: first
        property alias second: second
        property alias third: third

        width: shelf.tierWidth
        height: shelf.height - 60

        Row {
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap
            Tile { id: first }
            Tile { id: second }
            Tile { id: third }
        }
        Rectangle {
            id: lock
            anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter; bottomMargin: 10 }
            width: words.implicitWidth + 2 * Style.space
            height: 60
            radius: height / 2
            color: Style.well
            border { width: Style.hairline; color: Style.panelEdge }
            Line { id: words; text: view.tierLockTexts[tier.number] ?? "" }
        }
    }

    // Clips the packs at the edges of the screen, since menus slide by its width. Rays stick out above the packs.
    Item {
        id: place
        x: (shelf.width - width) / 2
        anchors { top: parent.top; topMargin: -60 }
        width: Style.screen.width
        height: shelf.height - anchors.topMargin
        clip: true

        CardSetView {
            id: view
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 60 }
            width: shelf.tierWidth
            height: shelf.height - 60
            tiers: [one, two, three]
            tierLocks: [one.lock, two.lock, three.lock]
            cardSetItemViews: [one.first, one.second, one.third, two.first, two.second, two.third, three.first, three.second, three.third]
            tierLockGroup: locked
            headerAnimator: header

            Row {
                layoutDirection: Qt.RightToLeft
                spacing: Math.max(20, (place.width - shelf.tierWidth) / 2 - 72)
                Tier { id: one; number: 0 }
                Tier { id: two; number: 1 }
                Tier { id: three; number: 2 }
            }
        }
        // Lets fingers also drag the packs from beside them.
        PointerItem {
            parent: view
            z: -1
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; bottom: parent.bottom }
            width: place.width
        }
    }
    // Shows which tier is visible.
    Row {
        id: dots
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter; bottomMargin: 14 }
        layoutDirection: Qt.RightToLeft
        spacing: 18
        Repeater {
            model: [one, two, three]
            Rectangle {
                readonly property real nearness: Math.max(0, 1 - Math.abs(2 * header.place - index))
                visible: modelData.visible
                width: 18 + 30 * nearness
                height: 18
                radius: 9
                color: nearness > 0.5 ? Style.gold : Style.panelEdge
            }
        }
    }
    Drawing {
        id: locked
        anchors { right: dots.left; rightMargin: Style.gap; verticalCenter: dots.verticalCenter }
        width: 46
        file: "Packs/Lock"
    }
    Animator {
        id: header
        property real place: 0
        AnimatorState {
            name: "Tiers"
            Move { target: header; property: "place"; end: 1 }
        }
    }
}
