import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The tunnel before a derby. Five and a half seconds, then the whistle.
BattleIntroPopup {
    id: intro

    anchors.fill: parent
    openSound: Sounds.open
    animator: film
    selfCard: ownCell
    opponentCard: otherCell

    Shade { id: night; sound: null }

    component Half: Item {
        id: half
        property var player
        property bool isOwn

        width: intro.width
        height: intro.height / 2

        WholeScreen {
            height: half.height + 4
            anchors.bottomMargin: -2
            Rectangle {
                anchors.fill: parent
                gradient: Gradient {
                    GradientStop { position: half.isOwn ? 0 : 1; color: half.isOwn ? "#2860b8" : "#a8283c" }
                    GradientStop { position: half.isOwn ? 1 : 0; color: half.isOwn ? "#071630" : "#2a0713" }
                }
            }
        }
        Column {
            id: who
            x: half.isOwn ? Style.margin : half.width - width - Style.margin
            anchors.verticalCenter: parent.verticalCenter
            width: 0.48 * half.width
            spacing: Style.gap

            Rectangle {
                anchors.horizontalCenter: parent.horizontalCenter
                width: 300
                height: 300
                radius: 150
                color: half.isOwn ? Style.gold : Style.danger
                PictureSlot {
                    anchors.centerIn: parent
                    width: 280
                    height: 280
                    radius: 140
                    fallback: "Player"
                    address: half.player ? half.player.avatar : ""
                }
            }
            TitleText {
                width: parent.width
                wrapMode: Text.NoWrap
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 26
                text: half.player ? half.player.name : ""
                color: Style.text
                font.pixelSize: Style.buttonSize
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 10
                Drawing { file: intro.isDraft ? "Battle/Draft" : "Economy/Trophy"; width: 60 }
                TitleText { text: half.player ? half.player.trophy : ""; font.pixelSize: Style.textSize }
            }
        }
    }
    Half { id: other; player: intro.players[1] }
    Half { id: own; player: intro.players[0]; isOwn: true; y: intro.height / 2 }

    TurningCard {
        id: otherCard
        visible: intro.players.length > 0 && intro.players[1].hasCard
        x: 0.25 * intro.width - width / 2
        y: 0.25 * intro.height - height / 2
        CardCell { id: otherCell; enabled: false }
    }
    TurningCard {
        id: ownCard
        visible: intro.players.length > 0 && intro.players[0].hasCard
        x: 0.75 * intro.width - width / 2
        y: 0.75 * intro.height - height / 2
        CardCell { id: ownCell; enabled: false }
    }

    Rectangle {
        id: flash
        anchors.centerIn: parent
        width: 900
        height: 900
        radius: 450
        color: Style.goldLight
        opacity: 0
    }
    RollingBall {
        id: ball
        x: intro.width / 2 - 90
        y: intro.height / 2 - 90
        width: 180
        height: 180
        scale: 0
    }
    KickOffStrip {
        id: verdict
        visible: ownCard.visible
        isOwn: intro.isOwnKickOff
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width
    }

    component Move: Track {
        property real start: 0
        property real till: 0.4
        property real from: 0
        property real to: 1
        property int curve: Easing.OutCubic
        TrackKey { at: start; value: from }
        TrackKey { at: till; value: to; easing.type: curve }
    }
    component Film: AnimatorState {
        id: film1
        property bool isOwn
        readonly property Item winner: isOwn ? ownCard : otherCard
        duration: 5.5

        Move { target: other; property: "x"; from: intro.width; to: 0; till: 0.45; curve: Easing.InCubic }
        Move { target: own; property: "x"; from: -intro.width; to: 0; till: 0.45; curve: Easing.InCubic }
        Move { target: flash; property: "opacity"; start: 0.45; till: 0.9; from: 0.95; to: 0 }
        Move { target: flash; property: "scale"; start: 0.45; till: 0.9; from: 0.2; to: 1.4 }
        Move { target: otherCard; property: "opacity"; start: 1; till: 1.1 }
        Move { target: ownCard; property: "opacity"; start: 1; till: 1.1 }
        Move { target: otherCard; property: "flip"; start: 1.5; till: 1.9; curve: Easing.InOutSine }
        Move { target: ownCard; property: "flip"; start: 1.8; till: 2.2; curve: Easing.InOutSine }
        Track {
            target: film1.winner
            property: "scale"
            TrackKey { at: 2.8; value: 1.0 }
            TrackKey { at: 3.1; value: 1.3; easing.type: Easing.OutBack }
        }
        Move { target: ball; property: "scale"; start: 2.6; till: 2.9; curve: Easing.OutBack }
        Move { target: ball; property: "y"; start: 3.1; till: 3.6; from: intro.height / 2 - 90; to: intro.height * (film1.isOwn ? 0.93 : 0.03) - 90; curve: Easing.InOutCubic }
        Move { target: verdict; property: "opacity"; start: 3.3; till: 3.5 }
        Move { target: verdict; property: "scale"; start: 3.3; till: 3.6; from: 1.5; to: 1; curve: Easing.OutBack }
        Move { target: intro; property: "opacity"; start: 5; till: 5.4; from: 1; to: 0 }
        ClipEvent { at: 5.45; onReached: intro.AnimationEnd() }
    }
    Animator {
        id: film
        AnimatorState {
            name: "Dark"
            Track { target: verdict; property: "opacity"; TrackKey { at: 0; value: 0.0 } }
        }
        Film { name: "SelfKicksOff"; trigger: "Self"; isOwn: true }
        Film { name: "OpponentKicksOff"; trigger: "Opponent"; isOwn: false }
    }
}
