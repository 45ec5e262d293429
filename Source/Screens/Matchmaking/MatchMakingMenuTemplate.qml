import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

MatchMakingMenu {
    id: search

    // How visible the search and its stadium are, from 0 to 1.
    property real light: 0
    // The same for what there is to read. It comes later, since a friend's match may begin at once.
    property real words: 0
    // Turns the players, the rings and the ball, each at its own speed.
    property real round: 0
    property real flash: 0

    anchors.fill: parent
    persistInMemory: false
    aboveLoginBackground: true
    noGenericTransitionAnim: true
    showsBackground: false
    showsEconomyBar: false
    showsNavigationBar: false
    backBehaviour: Menu.Custom
    opensNext: ["BattleMenu", "BattleIntroPopup"]
    animator: motion
    content: content
    cancelButton: cancel

    WholeScreen {
        opacity: search.light
        StadiumBackdrop { anchors.fill: parent }
        Rectangle { anchors.fill: parent; color: Style.shade; ShadeLift {} }
    }

    Item {
        id: content
        anchors.fill: parent
        opacity: search.light

        TitleText {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: radar.top; bottomMargin: Style.margin }
            width: parent.width - 2 * Style.margin
            opacity: search.words
            TextTranslator {
                textId: search.isRejoining ? "lbl_rejoining" : search.isFriendly ? "lbl_friendly_match" : "lbl_searching"
            }
        }
        // The centre circle: avatars circle around the ball while the search lasts.
        Item {
            id: radar
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 0.24 * parent.height }
            width: 620
            height: width
            opacity: search.words

            Repeater {
                model: 3
                Rectangle {
                    readonly property real phase: (search.round * 1.5 + index / 3) % 1
                    anchors.centerIn: parent
                    width: radar.width * (0.25 + 0.75 * phase)
                    height: width
                    radius: width / 2
                    color: "transparent"
                    opacity: 1 - phase
                    border { width: 2 * Style.hairline; color: Style.gold }
                }
            }
            Repeater {
                model: 5
                Portrait {
                    readonly property real angle: 2 * Math.PI * (search.round * (index % 2 ? 1 : -1) * 0.5 + index / 5)
                    readonly property real reach: radar.width * (0.3 + 0.045 * index)
                    x: radar.width / 2 + reach * Math.cos(angle) - width / 2
                    y: radar.height / 2 + reach * Math.sin(angle) - height / 2
                    width: 84
                    border { width: 2 * Style.hairline; color: index % 2 ? Style.danger : Style.panelEdge }
                }
            }
            Drawing {
                id: ball
                anchors.centerIn: parent
                file: "Ball"
                width: 190
                rotation: 360 * search.round * 2
            }
        }
        Panel {
            id: tip
            anchors { horizontalCenter: parent.horizontalCenter; top: radar.bottom; topMargin: Style.section }
            width: parent.width - 2 * Style.margin
            height: tipText.height + 2 * Style.margin
            opacity: search.words

            BodyText {
                id: tipText
                anchors { verticalCenter: parent.verticalCenter; left: parent.left; right: parent.right; margins: Style.margin }
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
                text: search.tipOfDay
            }
        }
        TextButton {
            id: cancel
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.section }
            width: 460
            TextTranslator { textId: "lbl_cancel" }
        }
    }
    WholeScreen {
        Rectangle { anchors.fill: parent; color: Style.goldLight; opacity: search.flash }
    }

    Animator {
        id: motion
        AnimatorState {
            name: "Enter"
            next: "Search"
            Move { target: search; property: "light"; end: Style.calm; easing.type: Easing.OutCubic }
            Move { target: search; property: "words"; start: 0.3; end: 0.3 + Style.calm; easing.type: Easing.InOutQuad }
            ClipEvent { at: Style.calm; onReached: search.OnAnimEvent("Enter") }
        }
        AnimatorState { name: "Search" }
        AnimatorState {
            name: "Leave"
            trigger: "Exit"
            Move {
                target: search; property: "light"
                from: 1; to: 0; end: Style.calm; easing.type: Easing.InCubic
            }
        }
        // A match was found: the screen flashes.
        AnimatorState {
            name: "KickOff"
            trigger: "Match"
            Track {
                target: search
                property: "flash"
                TrackKey { value: 0.0 }
                TrackKey { at: 0.12; value: 0.4; easing.type: Easing.OutCubic }
                TrackKey { at: 0.7; value: 0.0; easing.type: Easing.InOutCubic }
            }
        }
    }
    Animator {
        AnimatorState {
            loops: true
            Move { target: search; property: "round"; to: 2; end: 8 }
        }
    }
}
