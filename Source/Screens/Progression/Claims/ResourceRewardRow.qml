import QtQuick
import Olvex.Screens
import Olvex.UI

// Amounts of resources, with up to three in a line. Each line is centred.
ResourceRewards {
    id: rewards

    readonly property int columns: count === 4 ? 2 : 3

    component Place: SimpleReward {
        property int number
        readonly property int line: Math.floor(number / rewards.columns)
        readonly property int lineLength: Math.min(rewards.columns, rewards.count - line * rewards.columns)

        x: (rewards.width - width) / 2 - (number % rewards.columns - (lineLength - 1) / 2) * (width + Style.gap)
        y: line * (height + Style.gap)
    }

    implicitHeight: Math.max(1, Math.ceil(count / columns)) * (first.height + Style.gap) - Style.gap
    height: implicitHeight
    views: [first, second, third, fourth, fifth]

    Place { id: first; number: 0 }
    Place { id: second; number: 1 }
    Place { id: third; number: 2 }
    Place { id: fourth; number: 3 }
    Place { id: fifth; number: 4 }
}
