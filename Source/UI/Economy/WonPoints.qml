import QtQuick
import Olvex.Platform
import Olvex.UI

// The points that the player has just won in a contest: "+3". It appears, and vanishes after 2.4 seconds.
Item {
    id: sign

    // The name of an `EScoreElement`.
    property string type
    property alias text: points.text

    Item {
        id: mark
        // In the middle of the home screen lies the golden bar of the trophies, and above it the stadium.
        anchors { centerIn: parent; verticalCenterOffset: -0.24 * Style.screen.height }
        width: Style.badgeSize
        height: Style.badgeSize

        Drawing {
            file: sign.type === "WorldCup" ? "Rewards/WorldCupSeasonalScore" : "Rewards/OlvexShowSeasonalScore"
            width: Style.iconSize
            anchors.horizontalCenter: parent.horizontalCenter
        }
        TitleText {
            id: points
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            color: Style.text
            style: Text.Outline
            styleColor: Style.night
        }
    }
    Animator {
        AnimatorState {
            Track {
                target: mark
                property: "scale"
                TrackKey { value: 0.0 }
                TrackKey { at: 0.4; value: 1.0; easing.type: Easing.OutBack }
                TrackKey { at: 2.1; value: 1.0 }
                TrackKey { at: 2.4; value: 0.0; easing.type: Easing.InBack }
            }
        }
    }
}
