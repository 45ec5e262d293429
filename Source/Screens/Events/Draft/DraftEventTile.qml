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

    TileEntrance {
        EventTileFace {
            id: face
            anchors.fill: parent
            tile: tile
            picture: "Battle/Draft"

            PageSelector {
                id: scores
                anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
                width: 190
                height: 190
                TileScore { objectName: "Active"; anchors.centerIn: parent; score: tile.score }
            }
        }
    }
}
