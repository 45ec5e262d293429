import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The last whistle: one look tells the result, one golden button leads home.
BattleEndPopup {
    id: end

    readonly property bool won: result === BattleEndPopup.Won
    readonly property bool lost: result === BattleEndPopup.Lost

    anchors.fill: parent
    clearPopupStack: true
    continueButton: next

    Shade { id: night; sound: null }
    WholeScreen {
        id: light
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: end.won ? "#f2a8620c" : end.lost ? "#f2162c4c" : "#f2145a6a" }
                GradientStop { position: 0.45; color: "#f20b2547" }
                GradientStop { position: 1; color: "#fa040a1c" }
            }
        }
        Motes {
            visible: end.won
            anchors.fill: parent
            colors: [Style.gold, Style.goldLight, Style.greenPlate.top, Style.danger]
            count: 40
            size: 20
            rise: -1
            spin: 0.4
        }
    }

    component Face: Column {
        id: face
        property var player
        property bool isOwn

        width: 0.36 * end.width
        spacing: Style.gap

        Rectangle {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 216
            height: 216
            radius: 108
            color: face.isOwn ? Style.gold : Style.panelEdge
            PictureSlot {
                anchors.centerIn: parent
                width: 200
                height: 200
                radius: 100
                fallback: "Player"
                address: face.player ? face.player.avatar : ""
            }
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
            TitleText { text: face.player ? face.player.trophy : ""; font.pixelSize: Style.smallSize + 4 }
        }
    }
    component Scorers: BodyText {
        property var player
        width: 0.4 * end.width
        horizontalAlignment: Text.AlignHCenter
        text: player ? player.scorers : ""
        color: Style.quietText
        font.pixelSize: Style.smallSize
    }

    Column {
        id: story
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 0.035 * parent.height }
        width: parent.width
        spacing: Style.space

        TitleText {
            id: title
            width: parent.width - 2 * Style.margin
            anchors.horizontalCenter: parent.horizontalCenter
            color: end.won ? Style.goldLight : Style.text
            font.pixelSize: end.lost ? 84 : 132
            TextTranslator { textId: end.won ? "lbl_match_won" : end.lost ? "lbl_match_lost" : "lbl_match_draw" }
        }
        Item {
            width: parent.width
            height: faces.height
            Row {
                id: faces
                anchors.horizontalCenter: parent.horizontalCenter
                layoutDirection: Qt.LeftToRight
                Face { player: end.players[0]; isOwn: true }
                Item {
                    width: 0.24 * end.width
                    height: 216
                    TitleText {
                        id: score
                        anchors.centerIn: parent
                        text: end.players.length > 0 ? end.players[0].score + " : " + end.players[1].score : ""
                        color: Style.text
                        font.pixelSize: 120
                    }
                }
                Face { player: end.players[1] }
            }
        }
        Row {
            visible: end.players.length > 0 && (end.players[0].scorers + end.players[1].scorers).length > 0
            anchors.horizontalCenter: parent.horizontalCenter
            layoutDirection: Qt.LeftToRight
            spacing: 0.1 * end.width
            Scorers { player: end.players[0] }
            Scorers { player: end.players[1] }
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
            color: "#b3071630"
            border { width: Style.hairline; color: Style.panelEdge }

            Column {
                id: table
                x: Style.space
                y: Style.gap
                width: parent.width - 2 * Style.space

                Repeater {
                    model: end.stats
                    Item {
                        readonly property color tint: index % 2 ? "#91b5ce" : Style.text
                        width: table.width
                        height: 58
                        PersianDigitsText { anchors.verticalCenter: parent.verticalCenter; text: modelData.self; color: tint; font { family: Style.titleFont; pixelSize: Style.textSize } }
                        BodyText { anchors.centerIn: parent; wrapMode: Text.NoWrap; lineHeight: 1; text: modelData.label; color: tint; font.pixelSize: Style.smallSize + 2 }
                        PersianDigitsText { anchors { right: parent.right; verticalCenter: parent.verticalCenter } text: modelData.opponent; color: tint; font { family: Style.titleFont; pixelSize: Style.textSize } }
                    }
                }
            }
        }
        Row {
            id: gains
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Style.margin
            Repeater {
                model: end.rewards
                Row {
                    spacing: Style.gap
                    Image { source: modelData.icon; sourceSize.width: 110 * Style.sharpness; width: 110; height: 110 }
                    TitleText { anchors.verticalCenter: parent.verticalCenter; text: modelData.amount; color: Style.text; font.pixelSize: Style.buttonSize }
                }
            }
            BodyText {
                visible: end.rewards.length === 0
                wrapMode: Text.NoWrap
                color: Style.quietText
                TextTranslator { textId: "lbl_match_no_reward" }
            }
        }
    }
    TextButton {
        id: next
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 0.04 * parent.height }
        width: 0.6 * parent.width
        colors: Style.goldPlate
        TextTranslator { textId: "lbl_continue" }
    }

    component Rise: Track {
        property real start: 0
        property real from: 0
        property real to: 1
        TrackKey { at: 0; value: from }
        TrackKey { at: start; value: from }
        TrackKey { at: start + 0.3; value: to; easing.type: Easing.OutBack }
    }
    Animator {
        AnimatorState {
            Track { target: light; property: "opacity"; TrackKey { at: 0; value: 0.0 } TrackKey { at: 0.3; value: 1.0 } }
            Rise { target: title; property: "scale"; from: 0.2 }
            Rise { target: score; property: "scale"; start: 0.25; from: 0 }
            Rise { target: gains; property: "scale"; start: 0.5; from: 0 }
            Rise { target: next; property: "scale"; start: 0.7; from: 0 }
        }
    }
}
