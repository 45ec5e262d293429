import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The result of a battle, with a golden button that leads home.
BattleEndPopup {
    id: end

    readonly property bool won: result === BattleEndPopup.Won
    readonly property bool lost: result === BattleEndPopup.Lost

    anchors.fill: parent
    clearPopupStack: true
    continueButton: next
    transitionAnimator: motion

    WholeScreen {
        // The celebration of a new arena comes out of the dark. Otherwise the home screen would flash up before it.
        Rectangle { id: night; anchors.fill: parent; visible: end.leadsToNewArena; opacity: 0; color: Style.night; ShadeLift {} }
    }
    WholeScreen {
        id: light
        // Keeps all touches from the pitch.
        PointerItem { anchors.fill: parent }
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: end.won ? "#c07410" : end.lost ? "#1f3f6c" : "#14606f" }
                GradientStop { position: 0.5; color: Style.dusk }
                GradientStop { position: 1; color: Style.night }
            }
        }
        Drawing {
            y: parent.height - 0.62 * height
            width: parent.width
            file: "Stadium"
            opacity: 0.16
        }
        Particles {
            visible: end.won
            anchors.fill: parent
            colors: [Style.gold, Style.goldLight, Style.green, Style.danger]
            count: 46
            size: 24
            rise: -240
            spin: 0.4
        }
    }

    Column {
        id: story

        readonly property real room: next.y - Style.gap - y

        x: (parent.width - width) / 2
        y: Style.space + Math.max(0, (next.y - 2 * Style.space - height) / 2)
        width: parent.width
        spacing: Style.space
        // Waits until the light covers most of the pitch. Otherwise the faces would stand there as two grey discs.
        opacity: Math.max(0, 2 * light.opacity - 1)
        transformOrigin: Item.Top
        scale: Math.min(1, room / height)

        Item {
            id: picture
            width: parent.width
            // All the room that the rest leaves.
            height: Math.max(270, Math.min(440, next.y - 3 * Style.space - facts.height))

            Loader {
                id: hero
                active: false
                width: parent.width
                height: 340
                transformOrigin: Item.Top
                scale: parent.height / height
                sourceComponent: end.won ? cup : end.lost ? comfort : ball
            }
        }
        Column {
            id: facts
            width: parent.width
            spacing: Style.space

            Item {
                id: title
                width: parent.width
                height: words.height + (end.lost ? Style.space : 0)

                // The coach stands behind it.
                Ribbon {
                    visible: end.lost
                    anchors.fill: parent
                    tint: Style.well
                }
                TitleText {
                    id: words
                    anchors.centerIn: parent
                    width: parent.width - 2 * Style.space
                    wrapMode: Text.NoWrap
                    color: end.won ? Style.goldLight : Style.text
                    font.pixelSize: end.lost ? 92 : 150
                    TextTranslator { textId: end.won ? "lbl_match_won" : end.lost ? "lbl_match_lost" : "lbl_match_draw" }
                }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                layoutDirection: Qt.LeftToRight

                Face { player: end.players[0]; isOwn: true; width: 0.33 * end.width }
                Row {
                    id: score
                    layoutDirection: Qt.LeftToRight
                    spacing: Style.gap
                    Goals { player: end.players[0]; color: Style.bluePlate.bottom }
                    Goals { player: end.players[1]; color: Style.redPlate.lip }
                }
                Face { player: end.players[1]; width: 0.33 * end.width }
            }
            Row {
                visible: end.hasReason
                anchors.horizontalCenter: parent.horizontalCenter
                layoutDirection: Qt.RightToLeft
                spacing: Style.gap
                Rectangle {
                    visible: end.isRedCard
                    width: 40
                    height: 56
                    radius: 7
                    rotation: 8
                    color: Style.danger
                }
                Drawing { visible: !end.isRedCard; file: "Battle/Flag"; width: 60 }
                BodyText { wrapMode: Text.NoWrap; text: end.reason }
            }
            Rectangle {
                anchors.horizontalCenter: parent.horizontalCenter
                width: parent.width - 2 * Style.margin
                height: table.height + 2 * Style.gap
                radius: Style.radius
                color: Qt.alpha(Style.well, 0.7)
                border { width: Style.hairline; color: Style.panelEdge }

                Column {
                    id: table
                    x: Style.space
                    y: Style.gap
                    width: parent.width - 2 * Style.space

                    Repeater {
                        model: end.stats
                        Item {
                            width: table.width
                            height: 58
                            Rectangle {
                                anchors { fill: parent; leftMargin: -Style.gap; rightMargin: -Style.gap }
                                visible: index % 2
                                radius: Style.gap
                                color: "#14ffffff"
                            }
                            PersianDigitsText { anchors.verticalCenter: parent.verticalCenter; text: modelData.self; color: Style.text; font { family: Style.titleFont; pixelSize: Style.textSize } }
                            ShortText { anchors.centerIn: parent; text: modelData.label; font.pixelSize: Style.smallSize + 2 }
                            PersianDigitsText { anchors { right: parent.right; verticalCenter: parent.verticalCenter } text: modelData.opponent; color: Style.text; font { family: Style.titleFont; pixelSize: Style.textSize } }
                        }
                    }
                }
            }
            Item {
                id: gains
                width: parent.width
                height: prizes.height * prizes.scale

                Row {
                    id: prizes
                    anchors.centerIn: parent
                    spacing: Style.margin
                    scale: Math.min(1, (parent.width - 2 * Style.margin) / width)
                    Repeater {
                        model: end.rewards
                        Row {
                            spacing: Style.gap
                            Image { source: modelData.icon; sourceSize.width: 130 * Style.sharpness; width: 130; height: 130 }
                            TitleText { anchors.verticalCenter: parent.verticalCenter; text: modelData.amount; color: Style.text; font.pixelSize: 72 }
                        }
                    }
                    BodyText {
                        visible: end.rewards.length === 0
                        wrapMode: Text.NoWrap
                        color: end.won ? Style.goldLight : Style.quietText
                        TextTranslator { textId: end.won ? "lbl_match_no_reward_won" : "lbl_match_no_reward" }
                    }
                }
            }
        }
    }
    TextButton {
        id: next
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 0.04 * parent.height }
        width: 0.6 * parent.width
        opacity: story.opacity
        colors: Style.goldPlate
        TextTranslator { textId: "lbl_continue" }
    }

    Component {
        id: cup
        Item {
            Light { opacity: 0.7; Rotator { value: 14 } }
            Drawing { anchors.centerIn: parent; width: 360; file: "Economy/Trophy" }
        }
    }
    Component {
        id: comfort
        Item {
            Light { opacity: 0.4 }
            CoachPicture { x: (parent.width - width) / 2; width: 460; pose: "Happy01" }
        }
    }
    Component {
        id: ball
        Item {
            Light { opacity: 0.4 }
            Drawing { anchors.centerIn: parent; width: 340; file: "Ball" }
        }
    }
    component Light: Rays {
        anchors.centerIn: parent
        width: 1250
        sourceSize.width: 800 * Style.sharpness
    }
    // A player, and who has scored for them.
    component Face: Column {
        id: face

        property var player
        property bool isOwn: false

        spacing: Style.gap

        Portrait {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 216
            border { width: 9; color: face.isOwn ? Style.gold : Style.panelEdge }
            address: face.player ? face.player.avatar : ""
        }
        TitleText {
            width: parent.width
            wrapMode: Text.NoWrap
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 22
            text: face.player ? face.player.name : ""
            color: Style.text
            font.pixelSize: Style.textSize
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 8
            Drawing { file: end.isDraft ? "Battle/Draft" : "Economy/Trophy"; width: 46 }
            TitleText { text: face.player ? face.player.trophy : ""; color: Style.goldLight; font.pixelSize: Style.smallSize + 4 }
        }
        BodyText {
            width: parent.width
            visible: text !== ""
            horizontalAlignment: Text.AlignHCenter
            text: face.player ? face.player.scorers : ""
            font.pixelSize: 40
        }
    }
    component Goals: Rectangle {
        property var player
        width: 0.14 * end.width
        height: 200
        radius: Style.radius
        border { width: Style.hairline; color: Style.text }
        TitleText {
            anchors.centerIn: parent
            text: parent.player ? parent.player.score : ""
            color: Style.text
            font.pixelSize: 150
        }
    }
    component Rise: Move { property: "scale"; end: start + 0.3; easing.type: Easing.OutBack }
    Animator {
        id: motion
        AnimatorState {
            // Not in the popup's first frame, which has enough to do. Until then, nothing is seen.
            ClipEvent { at: 0.03; onReached: hero.active = true }
            Move { target: light; property: "opacity"; start: 0.03; end: 0.3 }
            Rise { target: title; from: 0.2 }
            Rise { target: picture; start: 0.1 }
            Rise { target: score; start: 0.25 }
            Rise { target: gains; start: 0.5 }
            Rise { target: next; start: 0.7 }
        }
        AnimatorState {
            trigger: "Exit"
            Track { target: night; property: "opacity"; TrackKey { value: 1.0 } }
            Move { target: light; property: "opacity"; from: 1; to: 0; end: 0.25 }
        }
    }
}
