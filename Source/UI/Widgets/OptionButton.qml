import QtQuick
import Olvex.Core
import Olvex.UI

// One of several things to choose from, for an `OptionGroup` or as a tab. The chosen one is golden.
BaseButton {
    id: option

    property string text
    property url icon
    property bool selected: false

    implicitWidth: content.implicitWidth + 2 * Style.space
    implicitHeight: 0.8 * Style.touchHeight
    width: implicitWidth
    height: implicitHeight
    pushScale: 0.96
    sound: Sounds.click

    Plate {
        anchors.fill: parent
        colors: option.selected ? Style.goldPlate : Style.bluePlate
        pressed: option.look === BaseButton.Pressed

        Row {
            id: content
            anchors.centerIn: parent
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap
            Image {
                visible: status === Image.Ready
                source: option.icon
                sourceSize.height: Style.textSize * 1.3
            }
            RtlText {
                text: option.text
                color: option.selected ? Style.goldPlate.text : Style.bluePlate.text
                font { family: Style.titleFont; pixelSize: Style.textSize }
            }
        }
    }
}
