import QtQuick
import Olvex.Platform
import Olvex.UI

// The common back of all printed cards. It doesn't tell which card it is.
Item {
    id: back

    property real radius: 0.056 * Math.min(width, height)
    readonly property bool isWide: width > height

    Picture {
        anchors.centerIn: parent
        width: back.isWide ? parent.height : parent.width
        height: back.isWide ? parent.width : parent.height
        rotation: back.isWide ? 90 : 0
        radius: back.radius
        sourceSize.width: 375 * Style.sharpness
        asynchronous: true
        source: "qrc:/Assets/Pictures/Album/Back.svg"
    }
    Picture {
        anchors.centerIn: parent
        width: 0.5 * Math.min(parent.width, parent.height)
        height: width
        sourceSize.width: 200 * Style.sharpness
        asynchronous: true
        source: "qrc:/Assets/Pictures/Ball.svg"
    }
}
