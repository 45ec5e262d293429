import QtQuick
import Olvex.Core
import Olvex.UI

// How long the offer lasts. Its last chance is red, and says so.
Rectangle {
    id: time

    property var offer

    width: line.width + 2 * Style.space
    height: 78
    radius: height / 2
    color: offer.isLastChance ? Qt.darker(Style.danger, 1.7) : Style.well
    border { width: Style.hairline; color: offer.isLastChance ? Style.danger : Style.panelEdge }

    Row {
        id: line
        anchors.centerIn: parent
        layoutDirection: Qt.RightToLeft
        spacing: Style.gap

        RtlText {
            anchors.verticalCenter: parent.verticalCenter
            visible: time.offer.isLastChance
            color: Style.goldLight
            font { family: Style.titleFont; pixelSize: Style.textSize }
            TextTranslator { textId: "lbl_last_chance" }
        }
        RunningTime { anchors.verticalCenter: parent.verticalCenter; text: time.offer.time }
    }
}
