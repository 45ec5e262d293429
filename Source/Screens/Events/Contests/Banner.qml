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
            Track { target: banner; property: "opacity"; TrackKey { value: 0.0 } TrackKey { at: 0.35; value: 1.0; easing.type: Easing.InQuad } }
        }
    }
}
