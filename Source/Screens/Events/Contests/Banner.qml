import QtQuick
import Olvex.Platform
import Olvex.UI

// A picture from the media server. It fades in when it is loaded.
PictureSlot {
    id: banner

    opacity: 0

    Animator {
        AnimatorState { when: !banner.isThere }
        AnimatorState {
            when: banner.isThere
            Move { target: banner; property: "opacity"; end: 0.35; easing.type: Easing.InQuad }
        }
    }
}
