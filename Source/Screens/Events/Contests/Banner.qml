import QtQuick
import QtQuick.Window
import Olvex.Platform
import Olvex.UI

// A picture from the media server. It fades in, unless it is there when its screen opens.
PictureSlot {
    id: banner

    // How many drawings of the window have begun without it. The first one waits until it has loaded.
    property int drawingsWithout: 0
    readonly property bool isLate: drawingsWithout > 1

    onVisibleChanged: drawingsWithout = 0

    Connections {
        function onAfterAnimating() { ++banner.drawingsWithout }
        target: banner.Window.window
        enabled: banner.visible && !banner.isThere && !banner.isLate
    }
    Animator {
        AnimatorState {}
        AnimatorState {
            name: "Missing"
            when: banner.isLate && !banner.isThere
            Track { target: banner; property: "opacity"; TrackKey { value: 0.0 } }
        }
        AnimatorState {
            from: ["Missing"]
            when: banner.isThere
            Move { target: banner; property: "opacity"; end: 0.35; easing.type: Easing.InQuad }
        }
    }
}
