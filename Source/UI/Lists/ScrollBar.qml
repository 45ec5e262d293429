import QtQuick
import Olvex.UI

// Shows how far a long list has been scrolled, at its left edge:
//
//     LeaderboardView { ScrollBar {} }
Rectangle {
    readonly property real seen: parent?.height ?? 0
    readonly property Item content: parent?.content ?? null
    readonly property real length: content?.height ?? 0
    readonly property real gone: -(content?.y ?? 0) / Math.max(1, length - seen)

    x: Style.hairline
    y: (seen - height) * Math.max(0, Math.min(gone, 1))
    width: 10
    height: Math.max(Style.touchHeight, seen * seen / length)
    radius: width / 2
    color: Style.quietText
    opacity: length > seen ? 0.5 : 0
}
