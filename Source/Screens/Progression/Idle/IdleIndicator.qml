import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The chest, above the time for which it has been filling. It only moves when a coin drops in each minute.
IdleRewardIndicator {
    id: indicator

    // How high the coin is above the chest, and how far the coin presses the chest down.
    property real drop: 0
    property real squash: 0

    implicitWidth: 200
    implicitHeight: chest.height + bar.height
    width: implicitWidth
    height: implicitHeight
    pushScale: 0.95
    sound: Sounds.click
    Opens.screen: "IdleRewardPopup"
    animator: motion

    IdleChest {
        id: chest
        width: parent.width
        stage: indicator.stage
        transform: Scale { origin { x: chest.width / 2; y: chest.height } xScale: 1 + indicator.squash; yScale: 1 - indicator.squash }

        Drawing {
            id: coin
            objectName: "Feedback"
            anchors.horizontalCenter: parent.horizontalCenter
            y: 0.5 * chest.height - height - 0.9 * indicator.drop * chest.height
            width: 0.3 * parent.width
            visible: indicator.drop > 0
            file: "Rewards/Gold"
        }
    }
    // As soon as a finger touches the chest, the large pictures in its window begin to load.
    Loader {
        active: indicator.look === BaseButton.Pressed
        visible: false
        sourceComponent: IdleChest { width: 420; stage: indicator.stage }
    }
    ProgressBar {
        id: bar
        anchors { top: chest.bottom; topMargin: -Style.gap / 2; horizontalCenter: parent.horizontalCenter }
        width: parent.width - Style.gap
        height: 52
        colors: Style.bluePlate
        value: indicator.fill

        DigitClock {
            anchors.centerIn: parent
            text: indicator.time
            font.pixelSize: Style.smallSize
        }
    }
    Animator {
        id: motion
        AnimatorState {}
        AnimatorState {
            name: "Feedback"
            trigger: "Feedback"
            Move { target: indicator; property: "drop"; from: 1; to: 0; end: 0.4; easing.type: Easing.InQuad }
            Track {
                target: indicator
                property: "squash"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.4; value: 0.0 }
                TrackKey { at: 0.46; value: 0.1; easing.type: Easing.OutQuad }
                TrackKey { at: 0.75; value: 0.0; easing.type: Easing.OutBack }
            }
        }
    }
}
