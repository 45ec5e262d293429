import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Marks the parts of the pitch on the grass: defence, midfield and attack. Arrows show how an attack goes through them.
Item {
    id: sections

    property Place pitch
    // From 0, unseen, to 1.
    property real presence: 0
    // The arrows appear and fade one after the other while this goes from 0 to 1. Above 1 all are gone.
    property real advance: 0

    Component.onCompleted: pitch = parent.pitch

    component Section: Item {
        id: section

        property int row: 0
        property color tint
        property string textId
        // These keep the text clear of the hand, and of what stands at the screen's edges.
        property real rise: 0
        property real textSize: 190
        readonly property real entrance: Math.max(0, Math.min(1, 3 * sections.presence - 1 + row))

        width: 1136
        height: 760
        opacity: entrance
        transform: Projection {
            place: Place { within: sections.pitch; position: Qt.vector3d(0, 98 * section.row, 0) }
            pixelsPerUnit: 8
        }

        // As wide as the grass, of which a phone shows less.
        Rectangle {
            anchors.fill: parent
            color: Qt.alpha(section.tint, 0.3)
        }
        Repeater {
            model: 2
            Rectangle {
                y: index * (section.height - height)
                width: section.width
                height: 14
                color: section.tint
            }
        }
        TitleText {
            anchors { centerIn: parent; verticalCenterOffset: -section.rise }
            color: Style.text
            font.pixelSize: section.textSize
            TextTranslator { textId: section.textId }
        }
    }

    Section { row: -1; tint: Style.defenseField.top; textId: "lbl_defense"; rise: 200; textSize: 130 }
    Section { row: 0; tint: Style.gold; textId: "lbl_midfield"; rise: 130 }
    Section { row: 1; tint: Style.attackField.top; textId: "lbl_attack" }

    Repeater {
        // Where the arrows lie on the pitch: between the words.
        model: [-47, -27, 47, 67]
        Drawing {
            id: arrow

            readonly property real share: 6 * sections.advance - index

            file: "Battle/Arrow"
            width: 220
            opacity: share <= 0 ? 0 : Math.max(0, Math.min(1, 3 - share))
            transform: Projection {
                place: Place { within: sections.pitch; position: Qt.vector3d(0, modelData, 0) }
                pixelsPerUnit: 8
            }
        }
    }

    Animator {
        AnimatorState { name: "Rest" }
        AnimatorState {
            name: "GroundSections_Intro"
            Move { target: sections; property: "presence"; end: 0.9; easing.type: Easing.OutCubic }
        }
        AnimatorState {
            name: "GroundSections_Outro"
            Move {
                target: sections; property: "presence"
                from: 1; to: 0; end: 0.35; easing.type: Easing.InCubic
            }
        }
        AnimatorState {
            name: "GroundMove_Enter"
            Track { target: sections; property: "advance"; TrackKey { value: 0.0 } TrackKey { at: 1.3; value: 1.6 } TrackKey { at: 1.3; value: 0.0 } TrackKey { at: 2.6; value: 1.6 } }
        }
    }
}
