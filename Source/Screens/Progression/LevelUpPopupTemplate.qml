import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The number turns over, then the new packs drop in.
LevelUpPopup {
    id: popup

    readonly property bool hasPacks: packs.children.length > 0

    // Outlined, because rays and grass lie behind the text.
    component Words: BodyText {
        horizontalAlignment: Text.AlignHCenter
        style: Text.Outline
        styleColor: Style.night
    }

    anchors.fill: parent
    mustBeRead: true
    openSound: Sounds.success
    introAnimName: "Entered"
    outroAnimName: "Left"
    unlockedRewardAppearDelay: 0.5
    unlockedRewardRow: packs
    unlockedRewardTemplate: Component {
        LevelUpUnlockedReward {
            id: reward
            width: visual.width
            height: visual.height
            visualsRoot: visual

            Column {
                id: visual
                width: 280
                spacing: Style.gap

                CardPack { id: pack; width: parent.width; face: reward.pack; asynchronous: true }
                Words {
                    width: parent.width
                    lineHeight: 1
                    text: reward.pack.name
                }
                Animator {
                    AnimatorState {
                        Move { target: pack; property: "scale"; from: 1.8; end: 0.32; easing.type: Easing.OutBounce }
                        Move { target: visual; property: "opacity"; end: 0.12 }
                    }
                }
            }
        }
    }
    continueButton: next

    Shade {}
    WholeScreen {
        StadiumBackdrop { anchors.fill: parent }
        Rectangle { anchors.fill: parent; color: Style.night; opacity: 0.5 }
    }
    Rays {
        id: rays
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: medal.verticalCenter }
        width: 1.3 * parent.width
    }
    Column {
        id: story
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 0.12 * parent.height }
        spacing: Style.space

        TitleText {
            anchors.horizontalCenter: parent.horizontalCenter
            font.pixelSize: 100
            TextTranslator { textId: "lbl_new_level" }
        }
    }
    Drawing {
        id: medal

        property real turn: 1

        // Without packs, the medal and the text below it are centred in this space.
        readonly property real room: next.y - story.y - story.height - height - promise.height - Style.margin
        anchors { horizontalCenter: parent.horizontalCenter; top: story.bottom; topMargin: popup.hasPacks ? Style.space : room / 2 }
        width: popup.hasPacks ? 420 : 560
        sourceSize.width: Math.ceil(560 * Style.sharpness)
        file: "Economy/Level"
        transform: Scale { origin.x: medal.width / 2; xScale: Math.abs(2 * medal.turn - 1) }

        TitleText {
            anchors.centerIn: parent
            text: medal.turn < 0.5 ? popup.level - 1 : popup.level
            color: Style.text
            style: Text.Outline
            styleColor: Style.night
            font.pixelSize: 190
            scale: medal.width / 420
        }
    }
    Picture {
        id: sparks
        anchors.centerIn: medal
        width: 1.3 * parent.width
        height: width
        sourceSize.width: 720 * Style.sharpness
        source: "qrc:/Assets/Pictures/Packs/Sparks.svg"
        asynchronous: true
        color: Style.goldLight
        opacity: 0
    }
    Words {
        id: news
        anchors { horizontalCenter: parent.horizontalCenter; top: medal.bottom; topMargin: Style.margin }
        visible: popup.hasPacks
        TextTranslator { textId: "lbl_new_packs" }
    }
    Row {
        id: packs
        anchors { horizontalCenter: parent.horizontalCenter; top: news.bottom; topMargin: Style.space }
        transformOrigin: Item.Top
        scale: Math.min(1, (parent.width - 2 * Style.gap) / width)
        layoutDirection: Qt.RightToLeft
        spacing: Style.space
    }
    // Loaded only after the popup has opened, whose first frames have enough to do.
    LazyLoader {
        id: promise
        anchors { horizontalCenter: parent.horizontalCenter; top: popup.hasPacks ? packs.bottom : medal.bottom; topMargin: Style.margin }
        width: parent.width - 2 * Style.margin
        height: Style.section
        sourceComponent: Words { TextTranslator { textId: "msg_level_reward" } }
    }
    TextButton {
        id: next
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.section }
        width: 0.6 * parent.width
        colors: Style.goldPlate
        onClicked: motion.Play("Leave")
        TextTranslator { textId: "lbl_continue" }
    }

    Animator {
        id: motion
        AnimatorState {
            next: "Idle"
            Move { target: popup; property: "opacity"; end: 0.1 }
            Move { target: medal; property: "scale"; end: 0.35; easing.type: Easing.OutBack }
            Move { target: medal; property: "turn"; start: 0.45; end: 0.9; easing.type: Easing.InOutCubic }
            Move { target: sparks; property: "scale"; from: 0.2; start: 0.65; end: 1.4; easing.type: Easing.OutCubic }
            Track { target: sparks; property: "opacity"; TrackKey { at: 0.65; value: 0.0 } TrackKey { at: 0.66; value: 1.0 } TrackKey { at: 1.4; value: 0.0; easing.type: Easing.InQuad } }
            Move { target: rays; property: "scale"; start: 0.6; end: 1; easing.type: Easing.OutBack }
            Move { target: news; property: "opacity"; start: 0.9; end: 1 }
            Move { target: promise; property: "opacity"; start: 0.9; end: 1 }
            ClipEvent { at: 0.3; onReached: promise.shown = popup.hasReward }
            ClipEvent { at: 1; onReached: popup.OnAnimationEvent("Entered") }
        }
        AnimatorState { name: "Idle" }
        AnimatorState {
            name: "Leave"
            Move { target: popup; property: "opacity"; from: 1; to: 0; end: 0.2 }
            ClipEvent { at: 0.2; onReached: popup.OnAnimationEvent("Left") }
        }
    }
}
