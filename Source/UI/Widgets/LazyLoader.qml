import QtQuick

// Loads an item when it is first shown, and keeps it then. For parts that are rarely visible:
//
//     LazyLoader { shown: gift.isClaimed; sourceComponent: ClaimStamp {} }
//
// C++ may also show it by `SetActive`, without `shown`.
Loader {
    property bool shown: false

    active: false
    visible: shown
    onShownChanged: if (shown) active = true
    onVisibleChanged: if (visible) active = true
}
