import QtQuick
import Olvex.Platform
import Olvex.UI

// The background of the usual screens: the lines of the pitch at night, in violet on the VIP screens.
PageSelector {
    id: background

    anchors.fill: parent
    pages: [general, vip]
    // A change while the background is hidden would otherwise fade when it is shown again.
    onPageChanged: if (visible) {
        previous.start = 1 - previous.opacity;
        fading.Play("Fade");
    }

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
        id: general
        objectName: "General"
        above: Style.dusk
        below: Style.haze
    }
    Sky {
        id: vip
        objectName: "VIP"
        above: Style.vipDusk
        below: Style.vipHaze
    }
    // The previous page fades out while the menus slide.
    Sky {
        id: previous

        readonly property Sky page: background.currentPage === 0 ? vip : general
        // Less than 1 if the pages change back before the last fade has ended.
        property real start: 1

        above: page.above
        below: page.below
        opacity: 0
    }
    Animator {
        id: fading
        AnimatorState {}
        AnimatorState {
            name: "Fade"
            Move {
                target: previous; property: "opacity"
                from: previous.start; to: 0; end: Style.calm; easing.type: Easing.OutCubic
            }
        }
    }
}
