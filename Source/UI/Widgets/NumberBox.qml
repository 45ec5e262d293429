import QtQuick
import Olvex.UI

// A number between two buttons: `NumberBox { minNumber: 6; maxNumber: 100 }`.
NumericUpDown {
    id: box

    component Step: IconButton {
        height: box.height
        width: height
        drawing.width: 0.4 * width
    }

    implicitWidth: 640
    implicitHeight: Style.touchHeight
    width: implicitWidth
    height: implicitHeight
    valueField: field

    Step { id: up; objectName: "UpButton"; file: "Plus"; anchors.right: parent.right; onClicked: box.Step(1) }
    TextBox {
        id: field
        contentType: InputField.Number
        charLimit: 3
        anchors { left: down.right; right: up.left; leftMargin: Style.gap; rightMargin: Style.gap }
        height: parent.height
    }
    Step { id: down; objectName: "DownButton"; file: "Minus"; anchors.left: parent.left; onClicked: box.Step(-1) }
}
