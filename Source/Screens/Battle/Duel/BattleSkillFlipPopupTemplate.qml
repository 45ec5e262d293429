import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Shows two cards clashing. The server goes on after a fixed time (`DuelWaitTimes` in BattleRules.cpp), so this must stay
// short: 1 second for the intro, 2 for each drawn card, 2 for a goalkeeper, and 2 for the end.
BattleSkillFlipPopup {
    id: duel

    anchors.fill: parent
    self: own
    opponent: other
    blocker: keeper.item
    animator: animation
    flyingAttribute: Component {
        Item {
            id: flying
            property url icon
            visible: mark.status === Image.Ready
            z: 5
            width: 92
            height: 92
            Rectangle {
                anchors { fill: parent; margins: -14 }
                radius: width / 2
                color: Qt.alpha(Style.gold, 0.4)
            }
            CardIcon { id: mark; anchors.fill: parent; source: flying.icon }
        }
    }

    attributeCover: Component { Item { z: 4; Wave { width: 170; border { color: Style.goldLight; width: 9 } } } }

    // Blocks all touches until the duel is over.
    WholeScreen { PointerItem { anchors.fill: parent } }
    DerbyField { id: field }
    Item {
        id: arena
        objectName: "Arena"
        anchors.fill: parent

        DuelSideFace {
            id: other
            isOpponent: true
            drawCard: otherDraw.view
            onDrawing: otherDraw.prepare()
            onGuarded: keeper.active = true
            width: parent.width
            height: parent.height / 2
        }
        DuelSideFace {
            id: own
            objectName: "Own"
            drawCard: ownDraw.view
            onDrawing: ownDraw.prepare()
            onGuarded: keeper.active = true
            y: parent.height / 2
            width: parent.width
            height: parent.height / 2
        }
        Clash { id: clash }
        Item {
            id: blocker
            objectName: "Blocker"
            opacity: 0
            x: 0.42 * parent.width - width / 2
            y: (parent.height - height) / 2
            width: 240
            height: 280
            Loader { id: keeper; active: false; sourceComponent: GroundCardView {} }
        }
        DrawnCard { id: otherDraw; x: parent.width / 2 - 150; y: parent.height / 2 - 210 }
        DrawnCard { id: ownDraw; objectName: "OwnDraw"; x: parent.width / 2 - 150; y: parent.height / 2 - 210 }
    }
    Item {
        id: banner
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        height: 300
        opacity: 0

        GoldenStrip { anchors.fill: parent; tint: duel.isWon ? Style.goldPlate.bottom : Style.redPlate.lip }
        TitleText {
            id: verdict
            anchors.centerIn: parent
            width: parent.width - 2 * Style.section
            wrapMode: Text.NoWrap
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Style.textSize
            text: duel.result
            color: Style.text
            font.pixelSize: 110
        }
    }

    // The animation

    // A card comes from outside the screen, hits the other one and goes back to its place.
    component Lunge: Track {
        property: "lunge"
        TrackKey { at: 0.2; value: -3.5 }
        TrackKey { at: 0.55; value: 1.0; easing.type: Easing.InQuad }
        TrackKey { at: 0.85; value: 0.0; easing.type: Easing.OutBack }
    }
    // A card comes from its deck and turns over in the middle.
    component Turning: AnimatorState {
        id: draw
        property Item card
        property DuelSideFace side
        readonly property real deckY: side.y + side.deck.y - card.height / 4
        duration: 1.1
        Move { target: draw.card; property: "opacity"; end: 0.05; easing.type: Easing.OutCubic }
        Move { target: draw.card; property: "rotation"; to: 0; end: 0.01; easing.type: Easing.OutCubic }
        Move { target: draw.card; property: "scale"; from: 0.3; to: 1.15; end: 0.4; easing.type: Easing.OutBack }
        Move {
            target: draw.card; property: "x"
            from: draw.side.deck.x - 60; to: arena.width / 2 - 150; end: 0.4; easing.type: Easing.OutCubic
        }
        Move {
            target: draw.card; property: "y"
            from: draw.deckY; to: arena.height / 2 - 210; end: 0.4; easing.type: Easing.OutCubic
        }
        Move { target: draw.card; property: "flip"; start: 0.3; end: 0.6; easing.type: Easing.InOutSine }
    }
    // The drawn card helps: it flies to the side's force.
    component Accepting: AnimatorState {
        id: accept
        property Item card
        property DuelSideFace side
        duration: 0.85
        Track {
            target: accept.card
            property: "scale"
            TrackKey { at: 0; value: 1.15 }
            TrackKey { at: 0.18; value: 1.35; easing.type: Easing.OutBack }
            TrackKey { at: 0.4; value: 1.35 }
            TrackKey { at: 0.75; value: 0.2; easing.type: Easing.InCubic }
        }
        Move {
            target: accept.card; property: "x"
            from: arena.width / 2 - 150; to: accept.side.force.x - 25
            start: 0.4; end: 0.75; easing.type: Easing.InCubic
        }
        Move {
            target: accept.card; property: "y"
            from: arena.height / 2 - 210; to: accept.side.y + accept.side.force.y - 85
            start: 0.4; end: 0.75; easing.type: Easing.InCubic
        }
        Move {
            target: accept.card; property: "opacity"
            from: 1; to: 0; start: 0.7; end: 0.8; easing.type: Easing.OutCubic
        }
    }
    // The drawn card doesn't help: it falls off the screen.
    component Rejecting: AnimatorState {
        id: reject
        property Item card
        duration: 0.85
        Track {
            target: reject.card
            property: "rotation"
            TrackKey { at: 0; value: 0.0 }
            TrackKey { at: 0.1; value: -7.0 }
            TrackKey { at: 0.2; value: 7.0 }
            TrackKey { at: 0.3; value: 0.0 }
            TrackKey { at: 0.8; value: 40.0; easing.type: Easing.InCubic }
        }
        Move {
            target: reject.card; property: "y"
            from: arena.height / 2 - 210; to: arena.height; start: 0.3; end: 0.8; easing.type: Easing.InCubic
        }
        Move {
            target: reject.card; property: "opacity"
            from: 1; to: 0; start: 0.55; end: 0.8; easing.type: Easing.OutCubic
        }
    }
    component Impact: ClipEvent { onReached: Sounds.clash.Play() }
    component Blocking: AnimatorState {
        id: block
        property DuelSideFace side
        duration: 1.9
        Move { target: blocker; property: "opacity"; end: 0.15; easing.type: Easing.OutCubic }
        Track {
            target: blocker
            property: "scale"
            TrackKey { at: 0; value: 1.0 }
            TrackKey { at: 0.4; value: 2.3; easing.type: Easing.OutBack }
            TrackKey { at: 1.2; value: 2.3 }
            TrackKey { at: 1.6; value: 0.4; easing.type: Easing.InCubic }
        }
        Move {
            target: blocker; property: "x"
            from: arena.width / 2 - 120; to: block.side.force.x + 5; start: 1.2; end: 1.6; easing.type: Easing.InCubic
        }
        Move {
            target: blocker; property: "y"
            from: arena.height / 2 - 140; to: block.side.y + block.side.force.y - 15
            start: 1.2; end: 1.6; easing.type: Easing.InCubic
        }
        Track {
            target: blocker
            property: "opacity"
            TrackKey { at: 0; value: 0.0 }
            TrackKey { at: 0.15; value: 1.0 }
            TrackKey { at: 1.55; value: 1.0 }
            TrackKey { at: 1.7; value: 0.0 }
        }
        Impact { at: 1.6 }
    }

    Animator {
        id: animation

        AnimatorState {
            name: "SkillFlip_Intro"
            duration: 1
            Move { target: field; property: "apart"; from: 1; to: 0; end: 0.35; easing.type: Easing.InCubic }
            Lunge { target: other }
            Lunge { target: own }
            Move { target: other; property: "count"; start: 0.7; end: 0.95; easing.type: Easing.OutBack }
            Move { target: own; property: "count"; start: 0.7; end: 0.95; easing.type: Easing.OutBack }
            Move { target: clash; property: "progress"; start: 0.55; end: 1 }
            Track {
                target: arena
                property: "rotation"
                TrackKey { at: 0.55; value: 0.0 }
                TrackKey { at: 0.6; value: 1.8 }
                TrackKey { at: 0.68; value: -1.3 }
                TrackKey { at: 0.76; value: 0.0 }
            }
            Impact { at: 0.55 }
        }
        Blocking { name: "SkillFlip_OpponentShotblocking"; side: other }
        Blocking { name: "SkillFlip_SelfShotblocking"; side: own }
        Turning { name: "SkillFlip_SelfCardDraw"; card: ownDraw; side: own }
        Turning { name: "SkillFlip_OpponentCardDraw"; card: otherDraw; side: other }
        Accepting { name: "SkillFlip_SelfCardAccepted"; card: ownDraw; side: own }
        Accepting { name: "SkillFlip_OpponentCardAccepted"; card: otherDraw; side: other }
        Rejecting { name: "SkillFlip_SelfCardReject"; card: ownDraw }
        Rejecting { name: "SkillFlip_OpponentCardReject"; card: otherDraw }
        AnimatorState {
            name: "SkillFlip_Banner"
            duration: 1.6
            Move { target: banner; property: "opacity"; end: 0.15; easing.type: Easing.OutCubic }
            Move { target: banner; property: "scale"; from: 1.6; end: 0.3; easing.type: Easing.OutBack }
            Move { target: duel.isWon ? own : other; property: "triumph"; end: 0.35; easing.type: Easing.OutBack }
            Move { target: duel.isWon ? other : own; property: "defeat"; end: 0.5; easing.type: Easing.OutCubic }
        }
        AnimatorState {
            name: "SkillFlip_Outro"
            duration: 0.5
            Move { target: field; property: "apart"; end: 0.45; easing.type: Easing.InCubic }
            Move { target: arena; property: "opacity"; from: 1; to: 0; end: 0.3; easing.type: Easing.OutCubic }
            Move { target: banner; property: "opacity"; from: 1; to: 0; end: 0.4; easing.type: Easing.OutCubic }
        }
    }
}
