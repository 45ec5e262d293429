import Olvex.Screens

LeaderboardItemView {
    id: row

    width: parent ? parent.width : 0
    height: face.height

    RankedRowFace { id: face; row: row }
}
