import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Makes its parent button open the lotteries: `SideButton { …; LotteryLink {} }`.
LotteryHomeButton {
    id: mark

    anchors.fill: parent
    content: parent
    notifyIcon: news
    vfxObject: glow
    animator: motion

    // A ring that grows from the button and fades, again and again, while a lottery is running.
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
            halfRate: true
            duration: 2.4
            Move {
                target: glow; property: "scale"
                from: 1; to: 1.35; end: 1.2; easing.type: Easing.OutCubic
            }
            Move { target: glow; property: "opacity"; from: 0.9; to: 0; end: 1.2 }
        }
    }
}
