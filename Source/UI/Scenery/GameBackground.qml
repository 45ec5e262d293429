import QtQuick
import Olvex.UI

// The background of the usual screens: the lines of the pitch at night, in violet on the VIP screens.
PageSelector {
    id: background

    anchors.fill: parent

    component Sky: Rectangle {
        id: sky

        property color above
        property color below

        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: sky.above }
            GradientStop { position: 1; color: sky.below }
        }
        Item {
            anchors.fill: parent
            opacity: 0.4

            Rectangle {
                anchors.centerIn: parent
                width: parent.width * 0.7
                height: width
                radius: width / 2
                color: "transparent"
                border { width: 2 * Style.hairline; color: Style.gloss }
            }
            Rectangle {
                anchors.centerIn: parent
                width: Style.space
                height: width
                radius: width / 2
                color: Style.gloss
            }
            Rectangle {
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width
                height: 2 * Style.hairline
                color: Style.gloss
            }
        }
    }

    Sky {
        objectName: "General"
        above: Style.dusk
        below: Style.haze
    }
    Sky {
        objectName: "VIP"
        above: Style.vipDusk
        below: Style.vipHaze
    }
}
