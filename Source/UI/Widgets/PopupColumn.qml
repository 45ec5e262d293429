import QtQuick
import Olvex.UI

// A `PopupWindow` with a column of items, which is as high as they are.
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
