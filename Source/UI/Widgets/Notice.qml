import QtQuick
import Olvex.UI

// Fills an empty list or page: a picture in front of rays, and a text below it.
//
//     Notice { anchors.fill: list; visible: list.count === 0; file: "Home/Friends"; TextTranslator { textId: "msg_no_friends" } }
Item {
    id: notice

    property alias text: words.text
    property string file: "Ball"
    readonly property real pictureSize: Math.max(0, Math.min(360, 0.6 * width, height - words.height - Style.space))

    Item {
        id: picture
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top }
        anchors.topMargin: (parent.height - height - Style.space - words.height) / 2
        width: notice.pictureSize
        height: width

        Rays { anchors.centerIn: parent; width: 2.5 * parent.width; opacity: 0.6 }
        Drawing { anchors.centerIn: parent; width: parent.width; file: notice.visible ? notice.file : "" }
    }
    TitleText {
        id: words
        anchors { horizontalCenter: parent.horizontalCenter; top: picture.bottom; topMargin: Style.space }
        width: Math.min(parent.width, 860)
        color: Style.text
        font.pixelSize: Style.buttonSize
    }
}
