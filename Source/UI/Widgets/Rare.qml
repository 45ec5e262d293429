import QtQuick

// What most of its kind never show. It is made when it is first shown, and kept:
//
//     Rare { shown: gift.isClaimed; sourceComponent: ClaimStamp {} }
Loader {
    property bool shown: false

    active: false
    visible: shown
    onShownChanged: if (shown) active = true
}
