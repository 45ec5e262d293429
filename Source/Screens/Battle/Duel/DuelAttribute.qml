import QtQuick
import Olvex.Platform
import Olvex.UI

// A personal attribute that counts for a side: cards with it help in the duel.
Item {
    id: attribute

    property string kind

    width: 92
    height: 92

    Rectangle {
        id: light
        anchors { fill: parent; margins: -10 }
        radius: width / 2
        color: Qt.alpha(Style.gold, 0.5)
        opacity: 0
    }
    Drawing {
        id: icon
        anchors.fill: parent
        file: "Cards/pa-" + attribute.kind
        opacity: 0.25
    }
    Animator {
        AnimatorState { name: "Waiting" }
        AnimatorState {
            name: "Flash"
            trigger: "Appear"
            next: "Shown"
            Move { target: light; property: "opacity"; from: 1; to: 0; end: 0.6 }
            Move { target: icon; property: "scale"; from: 1.5; end: 0.35; easing.type: Easing.OutBack }
            Track { target: icon; property: "opacity"; TrackKey { at: 0; value: 1.0 } }
        }
        AnimatorState { name: "Accepting"; trigger: "OpponentAccept"; duration: 0.01; next: "Flash" }
        AnimatorState { name: "Accepted"; trigger: "SelfAccept"; duration: 0.01; next: "Flash" }
        AnimatorState { name: "Shown"; Track { target: icon; property: "opacity"; TrackKey { at: 0; value: 1.0 } } }
    }
}
