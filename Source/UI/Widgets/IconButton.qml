import QtQuick
import Olvex.UI

// A button with a drawing in place of words:
//
//     IconButton { file: "Search"; onClicked: menu.Search() }
//
// Other children lie on top of the plate, and don't move with it when it is pressed.
BaseButton {
    id: button

    property alias file: drawing.file
    property alias colors: plate.colors
    readonly property alias drawing: drawing
    readonly property alias plate: plate

    width: Style.touchHeight
    height: width
    sound: Sounds.click

    Plate {
        id: plate
        anchors.centerIn: parent
        width: button.width
        height: button.height
        look: button.look

        Drawing {
            id: drawing
            anchors.centerIn: parent
            width: 0.5 * button.width
        }
    }
}
