import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A printed card that floats in its part of the screen: `Card3DView { id: view; anchors.fill: page }`. What lies behind
// it stands in `behind`.
Card3DPopup {
    id: view

    // Where the card floats, and how large it is there.
    property rect room: Qt.rect(0, 0, width, height)
    readonly property real pixelsPerUnit: height / 20
    readonly property real fullSize: 0.86 * Math.min(room.width / 7.5, room.height / 10.5) / pixelsPerUnit

    // The card grows out of `origin` (0) to its full size (1).
    property real growth: 0
    // In degrees. The card spins once when it appears.
    property real spin: 0
    // The opacity of the card. What lies behind it may use it, too.
    property real light: 1
    // The card floats: it nods and sways (in degrees), and rises and sinks (`lift`, from -1 to 1).
    property real nod: 0
    property real sway: 0
    property real lift: 0

    readonly property bool hasOrigin: origin.width > 0
    readonly property point start: hasOrigin ? Qt.point(origin.x + origin.width / 2, origin.y + origin.height / 2) : middle
    readonly property real startSize: hasOrigin ? origin.width / 7.5 / pixelsPerUnit : 0.3 * fullSize
    readonly property point middle: Qt.point(room.x + room.width / 2, room.y + room.height / 2)
    readonly property point spot: Qt.point(start.x + (middle.x - start.x) * growth, start.y + (middle.y - start.y) * growth)

    property alias behind: scenery.data

    component Sway: Track {
        id: swaying
        property real reach: 1
        target: view
        TrackKey { at: 0; value: 0.0 }
        TrackKey { at: 1.5; value: swaying.reach; easing.type: Easing.OutSine }
        TrackKey { at: 4.5; value: -swaying.reach; easing.type: Easing.InOutSine }
        TrackKey { at: 6; value: 0.0; easing.type: Easing.InSine }
    }

    world: world
    cardOriginTransform: cardOrigin
    pointer: finger
    animator: motion

    SmoothEdges {}
    Item { id: scenery; anchors.fill: parent }
    CardTurnArea { id: finger; anchors.fill: parent }
    // The card's shadow, on what lies behind it.
    Picture {
        id: shadow
        readonly property real breadth: 7.5 * view.pixelsPerUnit * cardPlace.size
        x: view.spot.x - width / 2
        y: view.spot.y + 0.56 * breadth - height / 2 - 0.25 * view.pixelsPerUnit * view.lift
        width: 1.5 * breadth
        height: 2 * breadth
        sourceSize: Qt.size(200 * Style.sharpness, 200 * Style.sharpness)
        source: "qrc:/Assets/Pictures/Effects/Halo.svg"
        color: "#000000"
        opacity: 0.5 * view.growth * view.light
    }
    World {
        id: world
        anchors.fill: parent
        opacity: view.light

        Place {
            id: cardPlace
            position: Qt.vector3d((view.spot.x - view.width / 2) / view.pixelsPerUnit, (view.height / 2 - view.spot.y) / view.pixelsPerUnit + 0.16 * view.lift, 0)
            size: view.startSize + (view.fullSize - view.startSize) * view.growth
        }
        Place { id: cardOrigin; within: cardPlace; angles: Qt.vector3d(view.nod, view.sway + view.spin, 0) }
    }

    Animator {
        id: motion

        AnimatorState {
            name: "Item_Idle_3dCard"
            loops: true
            halfRate: true
            Move { target: view; property: "growth"; from: 1; end: 0.01 }
            Move { target: view; property: "light"; from: 1; end: 0.01 }
            Move { target: view; property: "spin"; to: 0; end: 0.01 }
            Sway { property: "sway"; reach: 11 }
            Sway { property: "lift" }
            // Twice as fast as the sway, so that the card doesn't move to and fro on one path.
            Track {
                target: view
                property: "nod"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.75; value: 4.0; easing.type: Easing.OutSine }
                TrackKey { at: 2.25; value: -4.0; easing.type: Easing.InOutSine }
                TrackKey { at: 3.75; value: 4.0; easing.type: Easing.InOutSine }
                TrackKey { at: 5.25; value: -4.0; easing.type: Easing.InOutSine }
                TrackKey { at: 6; value: 0.0; easing.type: Easing.InSine }
            }
        }
        AnimatorState {
            name: "Open"
            next: "Item_Idle_3dCard"
            ClipEvent { at: 0; onReached: view.OnBeginOpenAnimation() }
            Move {
                target: view; property: "light"
                from: view.hasOrigin ? 1 : 0; end: 0.2; easing.type: Easing.OutCubic
            }
            Move { target: view; property: "growth"; end: 0.7; easing.type: Easing.OutBack }
            Move { target: view; property: "spin"; from: 360; to: 0; end: 1; easing.type: Easing.OutCubic }
            Move { target: view; property: "sway"; to: 0; end: 0.01 }
            Move { target: view; property: "nod"; to: 0; end: 0.01 }
            Move { target: view; property: "lift"; to: 0; end: 0.01 }
            ClipEvent { at: 1; onReached: view.OnEndOpenAnimation() }
        }
        AnimatorState {
            name: "Close"
            ClipEvent { at: 0; onReached: view.OnBeginCloseAnimation() }
            Move { target: view; property: "growth"; from: 1; to: 0; end: 0.3; easing.type: Easing.InBack }
            Move { target: view; property: "light"; from: 1; to: 0; end: 0.3; easing.type: Easing.InCubic }
            ClipEvent { at: 0.3; onReached: view.OnEndCloseAnimation() }
        }
    }
}
