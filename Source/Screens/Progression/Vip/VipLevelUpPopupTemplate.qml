import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The crown turns over, and shines with its new number.
VipLevelUpPopup {
    id: popup

    property real turn: 0
    property real light: 0
    property bool closable: false

    anchors.fill: parent
    timeline: timeline
    transitionAnimator: MenuTransition {}

    WholeScreen {
        PointerItem { anchors.fill: parent }
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Style.night }
                GradientStop { position: 0.5; color: Style.vipDusk }
                GradientStop { position: 1; color: Style.vipHaze }
            }
        }
        Particles {
            anchors.fill: parent
            colors: [Style.gold, Style.goldLight]
            count: 44
            size: 20
            rise: -160
            spin: 0.4
            opacity: popup.light
        }
    }
    TitleText {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 0.14 * parent.height }
        width: parent.width - 2 * Style.margin
        font.pixelSize: 100
        TextTranslator { textId: "lbl_new_vip_level" }
    }
    Rays {
        anchors.centerIn: crown
        width: 1.3 * parent.width
        scale: popup.light
        Rotator { value: 6 }
    }
    Drawing {
        id: crown
        anchors.centerIn: parent
        width: 520
        file: "Economy/Vip"
        transform: Scale { origin.x: crown.width / 2; xScale: Math.abs(Math.cos(Math.PI * popup.turn)) }
        TitleText {
            anchors { centerIn: parent; verticalCenterOffset: 0.05 * parent.height }
            text: popup.mainLevel
            color: Style.text
            style: Text.Outline
            styleColor: Style.vipDusk
            font.pixelSize: 170
        }
    }
    RaisedBoosts {
        anchors { horizontalCenter: parent.horizontalCenter; top: crown.bottom; topMargin: Style.margin }
        titleIds: ["lbl_battle_reward", "lbl_daily_reward", "lbl_club_fund"]
        levelName: popup.levelName
    }
    TextButton {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.section }
        width: 0.6 * parent.width
        visible: popup.closable
        colors: Style.goldPlate
        onClicked: popup.Close()
        TextTranslator { textId: "lbl_continue" }
    }

    Animator { AnimatorState { Move { target: popup; property: "opacity"; end: 0.15 } } }
    Animator {
        id: timeline

        component Turn: Move { target: popup; property: "turn"; start: 0.6; end: 1.4; easing.type: Easing.InOutCubic }
        component Light: Move { target: popup; property: "light"; start: 1; end: 1.6; easing.type: Easing.OutBack }
        component NewLevel: ClipEvent { at: 1; onReached: { popup.ShowNewMainLevel(); Sounds.success.Play() } }
        component End: ClipEvent { at: 2.2; onReached: { popup.OnTapToCloseEnable(); popup.closable = true } }

        AnimatorState { name: "Wait" }
        AnimatorState {
            name: "Normal"
            Turn {}
            Light {}
            NewLevel {}
            ClipEvent { at: 1.4; onReached: popup.ShowNewImprovementsLevel() }
            End {}
        }
        // Before the first level, the player has no crown.
        AnimatorState {
            name: "FirstLevel"
            Move { target: crown; property: "scale"; start: 0.6; end: 1.2; easing.type: Easing.OutBack }
            Light {}
            NewLevel {}
            ClipEvent { at: 1.4; onReached: popup.ShowNewImprovementsLevel() }
            End {}
        }
    }
}
