import Olvex.Screens

WinnerItemView {
    id: row

    width: parent ? parent.width : 0
    height: face.height

    // A prize has more letters than a score.
    RankedRowFace { id: face; row: row; resultSize: 38 }
}
