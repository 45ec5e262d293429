import QtQuick

// What most of its kind never show. It is made when it is first shown, and kept:
//
//     LazyLoader { shown: gift.isClaimed; sourceComponent: ClaimStamp {} }
//
// C++ may show it without `shown`, as any other object.
Loader {
    property bool shown: false

    active: false
    visible: shown
    onShownChanged: if (shown) active = true
    onVisibleChanged: if (visible) active = true
}
