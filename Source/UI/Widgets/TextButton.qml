import QtQuick
import Olvex.Core
import Olvex.UI

// The game's usual button:
//
//     TextButton { colors: Style.goldPlate; onClicked: menu.Agree(); TextTranslator { textId: "lbl_agree" } }
//
// It is as wide as its text wants. Where there is less room, the letters get smaller.
BaseButton {
    id: button

    property string text
    property PlateColors colors: Style.bluePlate
    readonly property alias label: label

    implicitWidth: Math.max(label.implicitWidth + 2 * Style.margin, 1.8 * Style.touchHeight)
    implicitHeight: Style.touchHeight
    width: implicitWidth
    height: implicitHeight
    pushScale: 0.96
    sound: Sounds.click

    Plate {
        anchors.fill: parent
        colors: button.interactable ? button.colors : Style.greyPlate
        look: button.look

        RtlText {
            id: label
            anchors { fill: parent; leftMargin: Style.space; rightMargin: Style.space }
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Style.smallSize
            text: button.text
            color: button.interactable ? button.colors.text : Style.greyPlate.text
            font { family: Style.titleFont; pixelSize: Style.buttonSize }
        }
    }
}
