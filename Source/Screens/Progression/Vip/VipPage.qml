import QtQuick
import Olvex.Platform
import Olvex.UI

// A page of the VIP screen. It comes and goes on the side of its tab. The tabs are in order from right to left, so
// "Enter_Right", which is for the next page, comes from the left.
Item {
    id: page

    readonly property alias motion: motion
    // Moved this far to the side, the page is invisible, also on a tablet.
    readonly property real away: (Style.screen.width + width) / 2

    width: parent.width
    height: parent.height

    component Slide: Move { target: page; property: "x"; to: 0; end: 0.25; easing.type: Easing.OutCubic }

    Animator {
        id: motion
        AnimatorState { name: "Init" }
        AnimatorState { name: "Enter_Right"; trigger: "Enter_Right"; Slide { from: -page.away } }
        AnimatorState { name: "Enter_Left"; trigger: "Enter_Left"; Slide { from: page.away } }
        AnimatorState { name: "Exit_Left"; trigger: "Exit_Left"; Slide { to: page.away } }
        AnimatorState { name: "Exit_Right"; trigger: "Exit_Right"; Slide { to: -page.away } }
    }
}
