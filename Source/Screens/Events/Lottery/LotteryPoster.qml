import QtQuick
import Olvex.UI

// A lottery's picture, with the partner's sign if the lottery is a partner's.
PictureSlot {
    property var menu

    height: 0.5625 * width
    radius: Style.radius
    address: menu.banner
    fallback: "Economy/Lottery"

    Drawing { x: Style.gap; y: Style.gap; width: 130; visible: parent.menu.partners; file: "Partners/Films" }
}
