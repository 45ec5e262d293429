import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Makes the button in which it stands the way to the lotteries: `SideButton { …; LotteryMark {} }`.
LotteryHomeButton {
    id: mark

    anchors.fill: parent
    content: parent
    notifyIcon: news
    vfxObject: glow
    animator: motion

    // Light runs out from the button while a lottery runs.
    Rectangle {
        id: glow
        anchors.horizontalCenter: parent.horizontalCenter
        width: parent.width
        height: width
        radius: width / 2
        color: "transparent"
        border { width: 2 * Style.hairline; color: Style.gold }
    }
    BadgeDot {
        id: news
        objectName: "lotteryNews"
        anchors { horizontalCenter: parent.right; top: parent.top; horizontalCenterOffset: -Style.space }
    }
    Animator {
        id: motion
        AnimatorState { trigger: "Disable" }
        AnimatorState {
            trigger: "Enable"
            loops: true
            duration: 2.4
            Track { target: glow; property: "scale"; TrackKey { value: 1.0 } TrackKey { at: 1.2; value: 1.35; easing.type: Easing.OutCubic } }
            Track { target: glow; property: "opacity"; TrackKey { value: 0.9 } TrackKey { at: 1.2; value: 0.0 } }
        }
    }
}
