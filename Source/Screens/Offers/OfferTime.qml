import QtQuick
import Olvex.Core
import Olvex.UI

// How long the offer lasts. Its last chance is red, and says so.
Rectangle {
    id: time

    property var offer

    // Where there is less room, the words stand above the time.
    property real room: Infinity

    width: line.width + 2 * Style.space
    height: line.height + Style.gap / 2
    radius: Math.min(height / 2, Style.radius)
    color: offer.isLastChance ? Qt.darker(Style.danger, 1.7) : Style.well
    border { width: Style.hairline; color: offer.isLastChance ? Style.danger : Style.panelEdge }

    Grid {
        id: line
        anchors.centerIn: parent
        columns: words.implicitWidth + clock.width + Style.gap + 2 * Style.space > time.room ? 1 : 2
        layoutDirection: Qt.RightToLeft
        horizontalItemAlignment: Grid.AlignHCenter
        verticalItemAlignment: Grid.AlignVCenter
        spacing: columns > 1 ? Style.gap : 0

        RtlText {
            id: words
            visible: time.offer.isLastChance
            color: Style.goldLight
            font { family: Style.titleFont; pixelSize: Style.textSize }
            TextTranslator { textId: "lbl_last_chance" }
        }
        RunningTime { id: clock; text: time.offer.time; isBesideWords: parts.length > 1 || (time.offer.isLastChance && line.columns > 1) }
    }
}
