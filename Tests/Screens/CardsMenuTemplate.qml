import QtQuick
import Olvex.UI

// Cards in all their looks, as large as matches show them.
AppMenu {
    readonly property alias ground: ground
    readonly property alias hand: hand
    readonly property alias inspected: inspected
    property alias description: description.text

    component Cards: Flow {
        x: Style.gap
        width: parent.width - 2 * Style.gap
        spacing: Style.gap
    }

    anchors.fill: parent
    showsEconomyBar: false

    Rectangle { anchors.fill: parent; color: "#17a35a" }
    Column {
        width: parent.width
        y: Style.gap
        spacing: Style.gap

        Cards { id: ground }
        Cards { id: hand }
        Row {
            x: Style.gap
            spacing: Style.space
            Row { id: inspected }
            Column {
                spacing: Style.space
                Panel {
                    width: 400
                    height: description.height + 2 * Style.space
                    IconText {
                        id: description
                        x: Style.space
                        y: Style.space
                        width: parent.width - 2 * Style.space
                        font.pixelSize: Style.smallSize
                    }
                }
                CardBack { transformOrigin: Item.TopLeft; scale: 0.7 }
            }
        }
    }
}
