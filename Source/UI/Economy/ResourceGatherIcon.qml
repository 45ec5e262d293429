import QtQuick
import Olvex.Platform
import Olvex.UI

// A flying icon of a `ResourceGatherEffect`.
ResourceGatherObject {
    id: gained

    width: Style.iconSize
    height: width
    typeState: pages
    animator: motion

    component Kind: Drawing { width: Style.iconSize; anchors.centerIn: parent }

    Item {
        id: icon
        anchors.fill: parent

        PageSelector {
            id: pages
            anchors.fill: parent
            Kind { objectName: "Gold"; file: "Rewards/Gold" }
            Kind { objectName: "Gem"; file: "Rewards/Gem" }
            Kind { objectName: "Level"; file: "Economy/Level" }
            Kind { objectName: "Vip"; file: "Economy/Vip" }
            Kind { objectName: "TokenA"; file: "Rewards/TokenA" }
            Kind { objectName: "TokenB"; file: "Rewards/TokenB" }
            Kind { objectName: "TokenC"; file: "Rewards/TokenC" }
            Kind { objectName: "Trophy"; file: "Economy/Trophy" }
            Kind { objectName: "Lottery"; file: "Economy/Lottery" }
            Kind { objectName: "OlvexShowWeekly"; file: "Rewards/OlvexShowWeeklyScore" }
            Kind { objectName: "OlvexShowSeasonal"; file: "Rewards/OlvexShowSeasonalScore" }
            Kind { objectName: "WorldCup"; file: "Rewards/WorldCupSeasonalScore" }
        }
    }
    Animator {
        id: motion
        AnimatorState {
            name: "SpawnAnimation"
            Move { target: icon; property: "scale"; end: 0.25; easing.type: Easing.OutBack }
        }
        AnimatorState {
            name: "DestinationAnimation"
            Track {
                target: icon
                property: "scale"
                TrackKey { value: 1.0 }
                TrackKey { at: 0.06; value: 1.25 }
                TrackKey { at: 0.2; value: 0.0; easing.type: Easing.InCubic }
            }
        }
    }
}
