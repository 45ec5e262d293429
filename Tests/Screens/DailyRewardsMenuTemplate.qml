import QtQuick
import Olvex.Screens
import Olvex.UI

// A daily reward in each of its states.
AppMenu {
    readonly property list<DailyRewardView> items: [
        DailyReward { parent: grid },
        DailyReward { parent: grid },
        DailyReward { parent: grid },
        DailyReward { parent: grid },
        DailyReward { parent: grid },
        DailyReward { parent: grid },
        DailyReward { parent: grid }
    ]

    anchors.fill: parent
    showsEconomyBar: false
    showsNavigationBar: false

    Grid {
        id: grid
        anchors.centerIn: parent
        columns: 2
        spacing: Style.space
    }
}
