import QtQuick
import Olvex.UI

// A lottery's picture.
PictureSlot {
    property var menu

    height: 0.5625 * width
    radius: Style.radius
    address: menu.banner
    fallback: "Economy/Lottery"
}
