import QtQuick
import Olvex.UI

// What lies behind the game's usual screens: the night over the pitch's lines; golden for players of the VIP road.
PageSelector {
    id: background

    anchors.fill: parent

    component Sky: Rectangle {
        id: sky

        property color above
        property color below
        property color line

        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: sky.above }
            GradientStop { position: 1; color: sky.below }
        }
        Repeater {
            model: 2
            Rectangle {
                anchors.centerIn: parent
                width: parent.width * (0.7 - 0.66 * index)
                height: width
                radius: width / 2
                color: index ? sky.line : "transparent"
                border { width: 2 * Style.hairline; color: sky.line }
            }
        }
        Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width
            height: 2 * Style.hairline
            color: sky.line
        }
    }

    Sky {
        objectName: "General"
        above: Style.dusk
        below: Style.haze
        line: "#14ffffff"
    }
    Sky {
        objectName: "VIP"
        above: "#3d2408"
        below: "#9a6414"
        line: "#24ffe9a8"
    }
}
