import QtQuick
import Olvex.Platform
import Olvex.UI

// Tells the player why an ability has failed, or that they have got a yellow card. Its colour shows whose ability it was,
// like that of the goals above it.
Item {
    id: banner

    property alias text: words.text
    property bool isOwn
    readonly property alias animator: animator

    height: words.implicitHeight + 2 * Style.gap
    opacity: 0

    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        width: words.width + 2 * Style.space
        height: parent.height
        radius: Style.radius
        color: banner.isOwn ? Style.bluePlate.bottom : Style.redPlate.lip
        border { width: Style.hairline; color: Style.danger }
    }
    IconText {
        id: words
        anchors.horizontalCenter: parent.horizontalCenter
        y: Style.gap
        width: Math.min(implicitWidth, parent.width - 2 * Style.margin)
    }
    Animator {
        id: animator

        AnimatorState { name: "Rest" }
        AnimatorState {
            name: "Shown"
            trigger: "Show"
            next: "Rest"
            Track {
                target: banner
                property: "opacity"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.15; value: 1.0 }
                TrackKey { at: 3.2; value: 1.0 }
                TrackKey { at: 3.5; value: 0.0 }
            }
            Move { target: banner; property: "scale"; from: 0.8; end: 0.25; easing.type: Easing.OutBack }
        }
    }
}
