import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// What everybody has to know now, across the whole board, for a moment.
Item {
    id: banner

    readonly property alias animator: animator

    height: 230
    opacity: 0

    GoldenStrip { id: strip; anchors.fill: parent }
    TitleText {
        id: message
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width - 2 * Style.section
        fontSizeMode: Text.Fit
        minimumPixelSize: Style.textSize
        text: animator.message
        font.pixelSize: 92
    }
    Announcer {
        id: animator

        AnimatorState { name: "Rest" }
        AnimatorState {
            name: "Announcer"
            duration: 1.5
            Track {
                target: banner
                property: "opacity"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.12; value: 1.0 }
                TrackKey { at: 1.25; value: 1.0 }
                TrackKey { at: 1.45; value: 0.0 }
            }
            Move { target: strip; property: "scale"; from: 0.4; end: 0.2; easing.type: Easing.OutCubic }
            Track {
                target: message
                property: "x"
                TrackKey { at: 0; value: 700.0 }
                TrackKey { at: 0.25; value: 110.0; easing.type: Easing.OutCubic }
                TrackKey { at: 1.25; value: 82.0 }
                TrackKey { at: 1.45; value: -500.0; easing.type: Easing.InCubic }
            }
        }
        // For the coach, who speaks between them.
        AnimatorState {
            name: "FirstHalf"
            duration: 0.5
            Move { target: banner; property: "opacity"; end: 0.12 }
            Move { target: strip; property: "scale"; from: 0.4; end: 0.2; easing.type: Easing.OutCubic }
            Move {
                target: message; property: "x"
                from: 700; to: 96; end: 0.25; easing.type: Easing.OutCubic
            }
        }
        AnimatorState {
            name: "SecondHalf"
            duration: 0.25
            Move { target: banner; property: "opacity"; from: 1; to: 0; end: 0.2 }
            Move { target: message; property: "x"; from: 96; to: -500; end: 0.2; easing.type: Easing.InCubic }
        }
    }
}
