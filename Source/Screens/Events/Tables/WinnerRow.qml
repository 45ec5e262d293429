import Olvex.Screens

WinnerItemView {
    id: row

    width: parent ? parent.width : 0
    height: face.height

    // A prize has more letters than a score, and takes two lines.
    RankedRowFace { id: face; row: row; resultSize: 42; resultShare: 0.27 }
}
