import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A paper tab above the album or, if it `hangs`, below it. The current one is longer, and has the colour of the page.
GalleryBookmark {
    id: tab

    property color tint: Style.panelTop
    property bool hangs: false
    property string picture

    readonly property real out: state ? 0 : 0.16 * height

    component Line: RtlText {
        anchors.horizontalCenter: parent.horizontalCenter
        lineHeight: 0.74
        color: tab.state ? "#4a2f0c" : Style.text
        font { family: Style.titleFont; pixelSize: 44 }
    }

    pushScale: 0.96
    sound: Sounds.click

    Rectangle {
        y: tab.hangs ? -Style.space : tab.out
        width: parent.width
        height: parent.height + Style.space - tab.out
        radius: 26
        color: tab.state ? "#f8eed5" : tab.tint
        border { width: 4; color: tab.state ? "#b8863a" : Qt.darker(tab.tint, 1.6) }
    }
    Column {
        anchors.horizontalCenter: parent.horizontalCenter
        y: (tab.hangs ? 1 - 0.5 * tab.out : 0.7 * tab.out) + (parent.height - height) / 2
        spacing: -2

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            layoutDirection: Qt.RightToLeft
            spacing: 8
            Drawing { width: 42; visible: tab.picture; file: tab.picture; anchors.verticalCenter: parent.verticalCenter }
            Line {
                anchors.horizontalCenter: undefined
                width: Math.min(implicitWidth, tab.width - (tab.picture ? 66 : 16))
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: Style.smallSize
                text: tab.name
            }
        }
        Line { visible: text; text: tab.cardCount; font.pixelSize: 40 }
    }
}
