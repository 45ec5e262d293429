import QtQuick

// A grid whose cells follow its width. Its children take their size from it:
//
//     FlexibleGridLayoutGroup {
//         id: grid
//         preferedConstraintSize: 240
//         Repeater { Image { width: grid.cellWidth; height: grid.cellHeight } }
//     }
Grid {
    // How wide a cell wants to be: the columns follow from it. Without it, `columns` says how many there are.
    property real preferedConstraintSize: -1
    // A cell's height divided by its width.
    property real aspectRatio: 1

    readonly property real gapAcross: columnSpacing < 0 ? spacing : columnSpacing
    readonly property real cellWidth: (width - leftPadding - rightPadding - (columns - 1) * gapAcross) / columns
    readonly property real cellHeight: cellWidth * aspectRatio

    columns: preferedConstraintSize > 0 ? Math.max(1, Math.floor(width / preferedConstraintSize)) : 1
}
