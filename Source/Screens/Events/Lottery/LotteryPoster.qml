import QtQuick
import Olvex.UI

// What is to be won, and whose lottery it is.
PictureSlot {
    property var menu

    height: 0.5625 * width
    radius: Style.radius
    address: menu.banner
    fallback: "Economy/Lottery"

    Drawing { x: Style.gap; y: Style.gap; width: 130; visible: parent.menu.partners; file: "Partners/Films" }
}
