import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The player's trophies are counted up. When they are enough for the new arena, its picture replaces the old one from
// above, the floodlights go on, and the crowd jumps.
ArenaLevelUpPopup {
    id: popup

    // From 0, the old arena, to 1, the new one.
    property real arrival: 0
    property real jump: 0
    property real bonusShown: 0
    property bool closable: false

    function picture(stadium: int): string { return "Arenas/" + String(stadium).padStart(2, "0") }

    anchors.fill: parent
    mustBeRead: true
    timeline: timeline
    transitionAnimator: MenuTransition {}
    trophySource: bonus
    trophyTarget: cup
    resourceGatherEffect: gather

    WholeScreen {
        id: night

        readonly property real crowdTop: 0.77 * height - 20 * popup.jump

        PointerItem { anchors.fill: parent }
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Style.night }
                GradientStop { position: 0.55; color: Style.dusk }
                GradientStop { position: 1; color: Style.haze }
            }
        }
        Drawing {
            anchors.horizontalCenter: parent.horizontalCenter
            y: night.crowdTop
            width: Math.max(1.1 * night.width, 0.7 * night.height)
            file: "Battle/Stand"
            opacity: 0.25 + 0.75 * popup.arrival
        }
        // Fades the crowd's last row into the dark.
        Rectangle {
            id: haze
            readonly property color dark: Qt.tint(Style.dusk, Qt.alpha(Style.haze, 0.49))
            y: night.crowdTop - Style.hairline
            width: parent.width
            height: 150
            gradient: Gradient {
                GradientStop { position: 0; color: haze.dark }
                GradientStop { position: 1; color: Qt.alpha(haze.dark, 0) }
            }
        }
        Particles {
            anchors { fill: parent; topMargin: 0.7 * parent.height }
            colors: [Style.text, Style.goldLight]
            count: 26
            size: 12
            flash: 0.6
            opacity: popup.arrival
        }
        Drawing {
            width: parent.width
            file: "Floodlights"
            opacity: 0.15 + 0.85 * popup.arrival
        }
        Particles {
            anchors.fill: parent
            colors: [Style.gold, Style.goldLight, Style.green, Style.danger]
            count: 44
            size: 20
            rise: -160
            spin: 0.4
            opacity: popup.arrival
        }
    }

    Column {
        id: head
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 0.07 * parent.height }
        width: parent.width - 2 * Style.margin
        spacing: Style.gap

        TitleText {
            width: parent.width
            color: Style.text
            font.pixelSize: Style.buttonSize
            TextTranslator { textId: "lbl_new_arena" }
        }
        TitleLine {
            id: name
            width: parent.width
            font.pixelSize: 118
            text: popup.nextArenaName
            opacity: popup.arrival
            scale: 1.6 - 0.6 * popup.arrival
        }
    }
    Item {
        id: stage
        anchors { horizontalCenter: parent.horizontalCenter; top: head.bottom; topMargin: Style.space }
        width: Math.min(parent.width, 1000)
        height: 640 / 900 * width

        Rays {
            anchors.centerIn: parent
            width: 1.25 * parent.width
            opacity: 0.8 * popup.arrival
            Rotator { value: 6 }
        }
        Drawing {
            width: parent.width
            file: popup.picture(popup.currentStadium)
            y: 260 * popup.arrival
            scale: 1 - 0.4 * popup.arrival
            opacity: 1 - 1.6 * popup.arrival
        }
        Drawing {
            width: parent.width
            file: popup.picture(popup.nextStadium)
            y: -700 * (1 - popup.arrival)
            opacity: Math.min(1, 4 * popup.arrival)
        }
    }

    // The way through the arena
    Item {
        id: way
        anchors { horizontalCenter: parent.horizontalCenter; top: stage.bottom }
        width: 820
        height: 150

        ProgressBar {
            anchors { left: parent.left; right: cup.horizontalCenter; verticalCenter: parent.verticalCenter }
            height: 96
            value: popup.nextProgress > 0 ? popup.nextProgress : popup.currentProgress
            label: popup.trophies
            labelSize: Style.titleSize
        }
        Drawing {
            id: cup
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: 140
            file: "Economy/Trophy"
        }
    }
    Column {
        anchors { horizontalCenter: parent.horizontalCenter; top: way.bottom; topMargin: Style.gap }
        spacing: Style.gap

        Row {
            id: bonus
            anchors.horizontalCenter: parent.horizontalCenter
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap
            opacity: popup.bonusShown
            scale: 0.5 + 0.5 * popup.bonusShown
            Drawing { width: 84; file: "Economy/Trophy" }
            TitleText {
                anchors.verticalCenter: parent.verticalCenter
                text: popup.bonus
                color: Style.green
            }
        }
        RaisedBoosts {
            anchors.horizontalCenter: parent.horizontalCenter
            titleIds: ["lbl_battle_reward", "lbl_club_fund"]
            levelName: popup.levelName
        }
    }
    ResourceGatherEffect { id: gather }
    TextButton {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.section }
        width: 0.6 * parent.width
        visible: popup.closable
        colors: Style.goldPlate
        onClicked: popup.Close()
        TextTranslator { textId: "lbl_continue" }
    }

    Animator { AnimatorState { Move { target: popup; property: "opacity"; end: 0.15 } } }
    // The new arena comes when the count has reached it.
    Animator {
        AnimatorState {
            name: "Old"
            Track { target: popup; property: "arrival"; TrackKey { value: 0.0 } }
        }
        AnimatorState {
            name: "Arrival"
            from: "Old"
            when: popup.hasArrived
            next: "Cheer"
            Move { target: popup; property: "arrival"; end: 0.5; easing.type: Easing.OutBounce }
        }
        AnimatorState {
            name: "Cheer"
            loops: true
            Track {
                target: popup
                property: "jump"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.2; value: 1.0; easing.type: Easing.OutQuad }
                TrackKey { at: 0.4; value: 0.0; easing.type: Easing.InQuad }
            }
        }
    }
    Animator {
        id: timeline

        readonly property real counted: 0.8 + popup.countDuration
        // The bonus trophy has landed by then.
        readonly property real landed: counted + 2.4

        component Step: ClipEvent {}

        AnimatorState { name: "Wait" }
        AnimatorState {
            name: "Normal"
            Step { at: 0.8; onReached: popup.AnimateProgressForTrophyReward() }
            Step { at: timeline.counted + 0.1; onReached: popup.ShowNewImprovementsLevel() }
            Step {
                at: timeline.counted + 0.6
                onReached: { popup.OnTapToCloseEnable(); popup.closable = true }
            }
        }
        AnimatorState {
            name: "Bonus"
            Step { at: 0.8; onReached: popup.AnimateProgressForTrophyReward() }
            Step { at: timeline.counted + 0.1; onReached: popup.ShowNewImprovementsLevel() }
            Move {
                target: popup; property: "bonusShown"
                start: timeline.counted + 0.1; end: timeline.counted + 0.45; easing.type: Easing.OutBack
            }
            Step { at: timeline.counted + 0.6; onReached: popup.AnimateProgressForTrophyBonus() }
            Step {
                at: timeline.landed + 1
                onReached: { popup.OnTapToCloseEnable(); popup.closable = true }
            }
        }
    }
}
