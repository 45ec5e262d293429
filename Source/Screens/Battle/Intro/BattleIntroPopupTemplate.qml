import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Introduces a battle: the players come out of the tunnel and face each other, and a card decides who begins. Takes
// less than six seconds.
BattleIntroPopup {
    id: intro

    // The width of what a tablet shows on each side of the game.
    readonly property real beside: (Style.screen.width - width) / 2

    anchors.fill: parent
    openSound: Sounds.open
    animator: animation
    lightningFxObjects: [field.lightning, clash]
    selfCard: ownCard.cell
    opponentCard: otherCard.cell

    Shade { id: night }
    WholeScreen {
        Tunnel { id: tunnel; visible: field.apart > 0 }
    }
    Item {
        id: stage
        width: parent.width
        height: parent.height

        DerbyField { id: field }
        TossCard { id: otherCard; visible: other.hasCard; x: 0.26 * parent.width - width / 2; y: 0.25 * parent.height - height / 2 }
        TossCard { id: ownCard; visible: own.hasCard; x: 0.74 * parent.width - width / 2; y: 0.75 * parent.height - height / 2 }
        Contestant { id: other; player: intro.players[1]; isDraft: intro.isDraft; y: 0.25 * parent.height - height / 2 }
        Contestant { id: own; player: intro.players[0]; isDraft: intro.isDraft; isOwn: true; y: 0.75 * parent.height - height / 2 }
    }
    Clash { id: clash }
    RollingBall {
        id: ball
        x: (intro.width - width) / 2
        y: (intro.height - height) / 2
        width: 200
        height: 200
        scale: 0
    }
    KickOffStrip {
        id: verdict
        visible: own.hasCard
        isOwn: intro.isOwnKickOff
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width
        opacity: 0
    }

    component IntroAnimation: AnimatorState {
        id: story
        property bool isOwn
        readonly property Item winner: isOwn ? ownCard : otherCard
        readonly property Item loser: isOwn ? otherCard : ownCard
        duration: 5.8

        Move { target: tunnel; property: "opening"; from: 0.12; end: 1.05; easing.type: Easing.InCubic }
        Move { target: field; property: "apart"; from: 1; to: 0; start: 0.8; end: 1.1; easing.type: Easing.InCubic }
        Move { target: clash; property: "progress"; start: 1.1; end: 1.9 }
        Track {
            target: stage
            property: "y"
            TrackKey { at: 1.1; value: 0.0 }
            TrackKey { at: 1.15; value: 34.0 }
            TrackKey { at: 1.22; value: -20.0 }
            TrackKey { at: 1.3; value: 0.0 }
        }
        Move { target: ball; property: "scale"; start: 1.15; end: 1.5; easing.type: Easing.OutBack }
        Move {
            target: other; property: "x"
            from: intro.width + intro.beside; to: intro.width - other.width; start: 1.15; end: 1.5; easing.type: Easing.OutBack
        }
        Move { target: own; property: "x"; from: -own.width - intro.beside; to: 0; start: 1.25; end: 1.6; easing.type: Easing.OutBack }
        Move { target: otherCard; property: "deal"; start: 1.6; end: 1.9; easing.type: Easing.OutCubic }
        Move { target: ownCard; property: "deal"; start: 1.75; end: 2.05; easing.type: Easing.OutCubic }
        Move { target: otherCard; property: "flip"; start: 2.2; end: 2.55; easing.type: Easing.InOutSine }
        Move { target: ownCard; property: "flip"; start: 2.5; end: 2.85; easing.type: Easing.InOutSine }
        Move { target: otherCard; property: "reveal"; start: 2.5; end: 2.75; easing.type: Easing.OutBack }
        Move { target: ownCard; property: "reveal"; start: 2.8; end: 3.05; easing.type: Easing.OutBack }
        Move { target: story.winner; property: "glory"; start: 3.3; end: 3.6; easing.type: Easing.OutBack }
        Move {
            target: story.loser; property: "light"
            from: 1; to: 0.45; start: 3.3; end: 3.6; easing.type: Easing.OutCubic
        }
        Move {
            target: ball; property: "y"
            from: (intro.height - ball.height) / 2; to: intro.height * (story.isOwn ? 0.94 : 0.06) - ball.height / 2
            start: 3.4; end: 3.9; easing.type: Easing.InOutCubic
        }
        Move { target: verdict; property: "opacity"; start: 3.6; end: 3.8; easing.type: Easing.OutCubic }
        Move { target: verdict; property: "scale"; from: 1.6; start: 3.6; end: 3.9; easing.type: Easing.OutBack }
        Move { target: intro; property: "opacity"; from: 1; to: 0; start: 5.4; end: 5.75; easing.type: Easing.OutCubic }
        // Each sound starts a little early, so that its beat coincides with the picture.
        ClipEvent { at: 0.75; onReached: intro.PlaySound(intro.meetingSound) }
        ClipEvent { at: 2.5; onReached: intro.PlaySound(intro.comparisonSound) }
        ClipEvent { at: 3.5; onReached: intro.PlaySound(intro.kickOffSound) }
        ClipEvent { at: 3.95; onReached: intro.ReportStillness(1.4 / animation.speed) }
        // The pitch appears gently, even if the rest was fast.
        ClipEvent { at: 5.4; onReached: animation.speed = 1 }
        ClipEvent { at: 5.75; onReached: intro.AnimationEnd() }
    }
    Animator {
        id: animation
        AnimatorState { name: "Dark"; Track { target: field; property: "apart"; TrackKey { at: 0; value: 1.0 } } }
        IntroAnimation { name: "SelfKicksOff"; trigger: "Self"; isOwn: true }
        IntroAnimation { name: "OpponentKicksOff"; trigger: "Opponent"; isOwn: false }
    }
}
