import QtQuick
import Olvex.UI

// The back of every card: the pitch at night, which looks the same upside down.
CardTexture {
    component Line: Rectangle {
        x: (parent.width - width) / 2
        color: "transparent"
        border { width: 5; color: Style.gold }
    }

    component Diamond: Rectangle {
        anchors.centerIn: parent
        height: width
        radius: width / 6
        rotation: 45
    }

    width: 300
    height: 420

    CardFrame {
        id: frame
        anchors.fill: parent
        shape: "Back"
        rarity: 2
        field: PlateColors { top: Style.panelTop; bottom: Style.panelTop }

        Repeater {
            model: 5
            Rectangle {
                y: 2 * index * height
                width: frame.width
                height: (frame.height - 2.4 * frame.rim) / 9
                color: Style.panelBottom
            }
        }
        Line { y: -5; width: 130; height: 62 }
        Line { y: parent.height - 57; width: 130; height: 62 }
        Rectangle { anchors.centerIn: parent; width: parent.width; height: 5; color: Style.gold }
        Line { y: (parent.height - height) / 2; width: 170; height: 170; radius: 85; color: Style.panelBottom }
        Diamond { width: 84; color: Style.gold }
        Diamond { width: 62; color: Style.panelBottom }
        Diamond { width: 34; color: Style.goldLight }
    }
}
