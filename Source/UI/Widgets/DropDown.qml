import QtQuick
import Olvex.Core
import Olvex.UI

// A choice from a long list, which drops down over what lies below: `DropDown { placeholderText: "استان" }`.
ComboBox {
    id: box

    implicitWidth: 640
    implicitHeight: Style.touchHeight
    // Covers items that come later in the template.
    z: 1
    expandButton: expand
    optionsPanel: panel
    optionsContent: options
    optionItemTemplate: BaseButton {
        id: option

        property string text

        width: options.width
        height: 0.8 * Style.touchHeight
        sound: Sounds.click
        ShortText {
            anchors.centerIn: parent
            text: option.text
        }
    }

    BaseButton {
        id: expand
        anchors.fill: parent
        pushScale: 0.98
        sound: Sounds.click

        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: Style.well
            border { width: 2 * Style.hairline; color: panel.visible ? Style.gold : Style.panelEdge }
        }
        ShortText {
            anchors.centerIn: parent
            text: box.selectionText
            color: box.hasSelection ? Style.text : Style.faintText
        }
        Drawing {
            anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
            file: "Down"
            width: Style.space
        }
    }
    Panel {
        id: panel
        anchors { top: parent.bottom; topMargin: Style.gap }
        width: parent.width
        // A row that is cut off shows that there are more.
        height: Math.min(options.height, 5.7 * 0.8 * Style.touchHeight) + 2 * Style.gap
        radius: Style.radius

        ScrollView {
            anchors { fill: parent; topMargin: Style.gap; bottomMargin: Style.gap }
            clip: true
            Column {
                id: options
                width: parent.width
            }
        }
    }
}
