import QtQuick
import Olvex.Platform
import Olvex.UI

// Animates how a menu enters and leaves, and how a popup leaves. Its template only names the transition that it wants:
//
//     transitionAnimator: SlideTransition {}
Animator {
    id: transition

    // How far a menu moves to the side, in screen widths. Without a distance or a side, it fades.
    property real distance: 0
    property real place: 0
    readonly property Translate shift: Translate { x: transition.place * Style.screen.width }

    component Way: AnimatorState {
        id: way

        property Animator animator
        // -1 is the left side, 1 the right one.
        property int side: 0
        property bool leaves: false
        readonly property real away: side * animator.distance

        Move {
            target: way.animator
            property: "place"
            from: way.leaves ? 0.0 : way.away
            to: way.leaves ? way.away : 0.0
            end: Style.calm
            easing.type: Easing.OutCubic
        }
        Move {
            target: way.animator.parent
            property: "opacity"
            from: way.leaves || way.away ? 1.0 : 0.0
            to: way.leaves && !way.away ? 0.0 : 1.0
            end: Style.calm
            easing.type: Easing.OutCubic
        }
    }

    Component.onCompleted: parent.transform.push(shift)

    // At rest.
    AnimatorState {}
    Way { animator: transition; trigger: "Enter" }
    Way { animator: transition; trigger: "Enter_Left"; side: -1 }
    Way { animator: transition; trigger: "Enter_Right"; side: 1 }
    Way { animator: transition; trigger: "Exit"; leaves: true }
    Way { animator: transition; trigger: "Exit_Left"; side: -1; leaves: true }
    Way { animator: transition; trigger: "Exit_Right"; side: 1; leaves: true }
    Way { animator: transition; trigger: "Intro" }
}
