import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A turning drum full of tickets, shown until the winners are known.
Item {
    id: drum

    // How far it has turned, in full turns.
    property real turn: 0
    readonly property Sound roll: Sound { clips: ["Sounds/DrumRoll.ogg"]; playMode: Sound.Loop }

    width: 480
    height: 520
    onVisibleChanged: visible ? roll.Play() : roll.Stop()

    Rays { id: light; anchors.centerIn: parent; width: 2 * parent.width; opacity: 0.7; rotation: 120 * drum.turn }
    Item {
        id: body
        anchors.fill: parent
        Drawing { width: parent.width; file: "Lottery/Drum" }
        Repeater {
            model: 9
            Drawing {
                // Each ticket follows its own path, so that they seem to fall.
                readonly property real angle: 2 * Math.PI * (drum.turn * (index % 2 ? 2 : 3) + index / 9)
                readonly property real reach: 50 + 75 * Math.abs(Math.sin(angle / 2 + index))
                x: drum.width / 2 - width / 2 + reach * Math.cos(angle)
                y: 222 - height / 2 + reach * Math.sin(angle)
                width: 92
                file: "Economy/Lottery"
                rotation: 57 * angle + 40 * index
            }
        }
        Drawing { width: parent.width; file: "Lottery/Glass" }
    }
    Animator {
        AnimatorState {
            loops: true
            Move { target: drum; property: "turn"; end: 3 }
            Track { target: body; property: "rotation"; TrackKey { value: -1.5 } TrackKey { at: 0.15; value: 1.5 } TrackKey { at: 0.3; value: -1.5 } }
        }
    }
}
