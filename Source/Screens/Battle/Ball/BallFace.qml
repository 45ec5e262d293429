import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The ball that the player drags. Its touch area is larger than its picture.
BattleBall {
    id: ball

    width: 150
    height: 150
    speed: 110
    rotateSpeed: 900
    spot.size: 9
    outline: ring
    transform: Projection { place: ball.spot; pixelsPerUnit: 100 }

    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: 33 }
        width: 72 - 17 * Math.min(ball.height3D, 1)
        height: width * 0.45
        radius: width / 2
        color: Style.shadow
    }
    Item {
        id: body
        anchors { centerIn: parent; verticalCenterOffset: -100 * ball.height3D }
        width: 80
        height: 80

        Rectangle {
            id: ring
            visible: ball.highlighted
            anchors.centerIn: parent
            width: 104
            height: 104
            radius: 52
            color: Qt.alpha(Style.gold, 0.35)
            border { width: 8; color: Style.gold }
            SequentialAnimation on scale {
                running: ball.highlighted
                loops: Animation.Infinite
                NumberAnimation { to: 1.12; duration: 2000 * Style.calm; easing.type: Easing.InOutSine }
                NumberAnimation { to: 1; duration: 2000 * Style.calm; easing.type: Easing.InOutSine }
            }
        }
        RollingBall {
            anchors.fill: parent
            turn: ball.turn
        }
    }
    Animator {
        id: bounce
        AnimatorState { name: "Round" }
        AnimatorState {
            name: "Squashed"
            next: "Round"
            Move { target: body; property: "scale"; from: 0.82; end: 0.12; easing.type: Easing.OutQuad }
        }
    }
    onHitGround: bounce.Play("Squashed")

    // Dots from the ball to the point at which the player aims.
    Repeater {
        model: ball.isAiming ? 12 : 0
        Rectangle {
            readonly property real share: (index + 1) / 12
            x: ball.width / 2 + share * 100 * ball.aim.x - width / 2
            y: ball.height / 2 - share * 100 * ball.aim.y - height / 2
            width: 18
            height: 18
            radius: 9
            color: Style.gold
        }
    }
    Item {
        visible: ball.isAiming
        x: ball.width / 2 + 100 * ball.aim.x
        y: ball.height / 2 - 100 * ball.aim.y
        rotation: -ball.aimAngle

        Drawing {
            file: "Battle/Arrow"
            x: -width / 2
            y: -height / 2
            width: 70
        }
    }
}
