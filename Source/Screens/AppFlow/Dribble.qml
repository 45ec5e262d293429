import QtQuick
import Olvex.Platform
import Olvex.UI

// A footballer runs with the ball along the bottom of the screen. The pitch passes beneath him, so that he
// runs also while he keeps his place. The item's upper edge is the line on which he runs.
Item {
    id: dribble

    // Where he is on the screen.
    property real place: 0
    // The ball comes to him from a place where it bounced: 0 is there, 1 is at his feet.
    property point kickOff
    property real arrival: 1
    // The opacity of the grass.
    property real turf: 1

    // How far before him he touches the ball, once in a stride. Until the next time it rolls ahead.
    readonly property real reach: 189
    // How far the pitch has passed beneath him, and how far he has run.
    property real pitch: 0
    readonly property real way: pitch - place
    readonly property real sinceTouch: footballer.since(0.92)
    readonly property real lead: reach + 220 * sinceTouch * (1 - sinceTouch)

    component Shadow: Rectangle {
        property real middle
        x: middle - width / 2
        y: -height / 2
        height: Style.gap
        radius: height / 2
        color: Style.shadow
    }
    Shadow { middle: dribble.place; width: 185 - 12 * footballer.lift }
    Shadow { middle: ball.middle; y: ball.ground - height / 2; width: ball.width * ball.scale * (0.85 - 0.45 * ball.lift) }

    Footballer {
        id: footballer
        x: dribble.place
        way: dribble.way
    }

    // A boot throws up turf when it leaves the ground.
    component Clod: Rectangle {
        property real step
        property real speed
        readonly property real age: footballer.since(0.3 + step)
        visible: y < 0
        x: dribble.place + 95 + (footballer.stride - speed / 2) * age
        y: (2600 * age - speed) * age
        rotation: 900 * age
        width: 14
        height: 9
        radius: 3
        color: Style.grass
    }
    Repeater {
        model: [420, 590, 760]
        Item {
            Clod { speed: modelData }
            Clod { speed: modelData; step: 0.5 }
        }
    }

    Bounce { id: bounce }
    Drawing {
        id: ball

        readonly property real lift: bounce.lift * (1 - dribble.arrival)
        readonly property real middle: between(dribble.kickOff.x, dribble.place - dribble.lead)
        readonly property real ground: between(dribble.kickOff.y, 0)

        function between(there, here) { return there + (here - there) * dribble.arrival }

        file: "Ball"
        width: Style.iconSize
        x: middle - width / 2
        y: ground - width * (1 + scale) / 2 - Style.iconSize * lift
        scale: between(1, 0.7)
        rotation: between(bounce.turn, -(dribble.way + dribble.lead) * 360 / (Math.PI * 0.7 * width))
    }

    Repeater {
        model: Math.ceil(dribble.width / 720) + 1
        Drawing {
            file: "Turf"
            width: 720
            opacity: dribble.turf
            x: (index - 1) * width + dribble.pitch % width
            y: Style.gap - height
        }
    }

    Animator {
        AnimatorState {
            Move { target: dribble; property: "pitch"; to: 3600 * 750.0; end: 3600 }
        }
    }
}
