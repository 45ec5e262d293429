import QtQuick
import Olvex.Screens
import Olvex.UI

DraftEventItemUI {
    id: tile

    statePages: face.statePages
    scorePages: scores
    timerAnimator: face.timer
    height: 300
    pushScale: 0.97
    sound: Sounds.click

    EventTileFace {
        id: face
        anchors.fill: parent
        tile: tile
        picture: "Battle/Draft"

        PageSelector {
            id: scores
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            width: 300
            height: 170
            TileScore { objectName: "Active"; anchors.centerIn: parent; score: tile.score }
        }
    }
}
