import QtQuick
import Olvex.UI

// The window of a popup that is as high as what stands in it, from top to bottom.
PopupWindow {
    default property alias lines: column.data
    readonly property alias column: column

    height: column.height + 2 * Style.margin

    Column {
        id: column
        anchors.centerIn: parent
        width: parent.width - 2 * Style.margin
        spacing: Style.space
    }
}
