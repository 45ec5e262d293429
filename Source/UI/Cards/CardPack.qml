import QtQuick
import Olvex.Platform
import Olvex.UI

// A closed card pack: its foil tells the tier, its emblem the pack.
//
//     CardPack { width: 260; face: popup.pack }
Item {
    id: pack

    // A `PackFace`.
    property var face
    property bool greyed: false
    // Loads the pictures in the background.
    property bool asynchronous: false

    component Part: Picture {
        property real share: 1
        x: (pack.width - width) / 2
        width: share * pack.width
        height: implicitWidth > 0 ? width * implicitHeight / implicitWidth : 0
        sourceSize.width: Math.ceil(width * Style.sharpness)
        asynchronous: pack.asynchronous
        greyed: pack.greyed
    }

    width: 360
    height: 564 / 360 * width

    Part { id: strip; source: pack.face?.strip ?? "" }
    Part { y: 64 / 360 * parent.width; source: pack.face?.pouch ?? "" }
    Part {
        share: 0.46
        y: 274 / 360 * parent.width - width / 2
        height: width
        source: pack.face?.emblem ?? ""
    }
}
