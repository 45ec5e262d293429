import QtQuick
import Olvex.Platform
import Olvex.UI

// A picture of the media server that fades in when it is there.
PictureSlot {
    id: banner

    readonly property bool isThere: address !== "" && !loading

    opacity: 0

    Animator {
        AnimatorState { when: !banner.isThere }
        AnimatorState {
            when: banner.isThere
            Move { target: banner; property: "opacity"; end: 0.35; easing.type: Easing.InQuad }
        }
    }
}
