import QtQuick
import Olvex.Core
import Olvex.UI

// One of several things to choose from, for an `OptionGroup` or as a tab. The chosen one is golden and underlined.
BaseButton {
    id: option

    property string text
    property url icon
    property bool selected: false
    property int letterSize: Style.buttonSize
    // A row from right to left: items that are added to it follow the text.
    readonly property alias content: content

    implicitWidth: content.implicitWidth + 2 * Style.space
    implicitHeight: Style.touchHeight - Style.gap
    width: implicitWidth
    height: implicitHeight
    pushScale: 0.96
    sound: Sounds.click

    Row {
        id: content
        anchors.centerIn: parent
        opacity: option.interactable ? 1 : 0.4
        layoutDirection: Qt.RightToLeft
        spacing: Style.gap
        Image {
            id: picture
            anchors.verticalCenter: parent.verticalCenter
            visible: status === Image.Ready
            height: option.letterSize
            width: implicitHeight > 0 ? height * implicitWidth / implicitHeight : 0
            source: option.icon
            sourceSize.height: Math.ceil(height * Style.sharpness)
        }
        RtlText {
            width: Math.min(implicitWidth, option.width - Style.gap - (picture.visible ? picture.width + Style.gap : 0))
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Style.smallSize
            text: option.text
            color: option.selected ? Style.gold : Style.quietText
            font { family: Style.titleFont; pixelSize: option.letterSize }
        }
    }
    Rectangle {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: option.selected ? 3 * Style.hairline : Style.hairline
        radius: height / 2
        color: option.selected ? Style.gold : Style.panelEdge
    }
}
