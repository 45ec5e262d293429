import QtQuick
import Olvex.UI

// A number between two buttons: `NumberBox { minNumber: 6; maxNumber: 100 }`.
NumericUpDown {
    id: box

    component Step: BaseButton {
        id: step

        property string sign

        width: height
        height: box.height
        sound: Sounds.click

        Plate {
            anchors.fill: parent
            pressed: step.look === BaseButton.Pressed
            Drawing {
                anchors.centerIn: parent
                width: 0.4 * step.width
                file: step.sign
            }
        }
    }

    implicitWidth: 640
    implicitHeight: Style.touchHeight
    width: implicitWidth
    height: implicitHeight
    upButton: up
    downButton: down
    valueField: field

    Step { id: up; objectName: "UpButton"; sign: "Plus"; anchors.right: parent.right }
    TextBox {
        id: field
        contentType: InputField.Number
        charLimit: 3
        anchors { left: down.right; right: up.left; leftMargin: Style.gap; rightMargin: Style.gap }
        height: parent.height
    }
    Step { id: down; objectName: "DownButton"; sign: "Minus"; anchors.left: parent.left }
}
