import QtQuick
import Olvex.Platform
import Olvex.UI

// The hand that shows the player where to tap. It points upwards, but downwards at what is near the bottom of the
// screen. The item has no size: its position is the finger's tip.
Item {
    id: root

    readonly property alias animator: motion
    // `lift`: how far the finger is above the screen, 0 when it touches. `ring`: how far the ring of a touch
    // has spread, 1 when it is gone.
    property real lift: 1
    property real ring: 0

    Rectangle {
        anchors.centerIn: parent
        width: 40 + 170 * root.ring
        height: width
        radius: width / 2
        color: "transparent"
        border { width: 14; color: Style.text }
        opacity: root.ring > 0 ? 1 - root.ring : 0
    }
    Item {
        // It swings round its tip on the way to the tab bar.
        rotation: 190 * Math.max(0, Math.min(1, (root.y - root.parent.height + 230) / 100))

        Drawing {
            file: "Coach/Hand"
            width: 230
            // In the drawing, which is 300 wide, the finger's tip is at 120, 14.
            x: -0.4 * width
            y: -0.05 * width + 46 * root.lift
            rotation: 8 * root.lift - 12
            transformOrigin: Item.Top
        }
    }

    component Touch: AnimatorState {
        id: touch

        property real rest: 0.35

        loops: true
        Track {
            target: root
            property: "lift"
            TrackKey { value: 1.0 }
            TrackKey { at: 0.3; value: 0.0; easing.type: Easing.InQuad }
            TrackKey { at: 0.3 + touch.rest; value: 0.0 }
            TrackKey { at: 0.65 + touch.rest; value: 1.0; easing.type: Easing.OutQuad }
            TrackKey { at: 0.9 + touch.rest; value: 1.0 }
        }
        Track {
            target: root
            property: "ring"
            TrackKey { value: 0.0 }
            TrackKey { at: 0.28; value: 0.0 }
            TrackKey { at: 0.3; value: 0.05 }
            TrackKey { at: 0.55 + touch.rest; value: 1.0; easing.type: Easing.OutCubic }
        }
    }
    Animator {
        id: motion
        Touch { name: "Tap"; rest: 0.08 }
        Touch { name: "TapAndHold"; rest: 1.2 }
        AnimatorState {
            name: "DragStart"
            Move { target: root; property: "lift"; from: 1; to: 0; end: 0.25; easing.type: Easing.InQuad }
            Track { target: root; property: "ring"; TrackKey { value: 0.0 } TrackKey { at: 0.2; value: 0.05 } TrackKey { at: 0.6; value: 1.0; easing.type: Easing.OutCubic } }
        }
        AnimatorState {
            name: "Release"
            Move { target: root; property: "lift"; end: 0.25; easing.type: Easing.OutQuad }
        }
    }
}
