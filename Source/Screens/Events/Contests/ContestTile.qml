import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// The tile of a contest of the Olvex show or the world cup. At the left are the player's points, or what the player
// needs to get some.
OlvexShowItemUI {
    id: tile

    property alias colors: face.colors
    property alias picture: face.picture

    statePages: face.statePages
    scorePages: scores
    timerAnimator: face.timer
    width: parent ? parent.width : 0
    height: 300
    pushScale: 0.97
    sound: Sounds.click

    TileEntrance {
        EventTileFace {
            id: face
            anchors.fill: parent
            tile: tile
            // The server doesn't send the start, so the time counts down to the end.
            upcomingTextId: "draft_timer_label"

            PageSelector {
                id: scores
                anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
                width: 190
                height: 190
                TileScore { objectName: "Active"; score: tile.score }
                TileAdvice { objectName: "NoScore"; textId: "lbl_contest_no_score" }
                TileAdvice { objectName: "FilimoActive"; textId: "lbl_contest_filimo_active" }
                TileAdvice { objectName: "FilimoNoLink"; textId: "lbl_contest_filimo_no_link" }
                TileAdvice { objectName: "FilimoNoSub"; textId: "lbl_contest_filimo_no_sub" }
            }
        }
    }
}
