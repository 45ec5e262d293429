import QtQuick
import Olvex.Core
import Olvex.UI

// A number that players compare in a glance: each `kind`, "Attack", "Defense" or "Energy", has its own shape.
Item {
    id: number

    property string kind
    property string text
    property color color: Style.text
    // By how much a battle has raised or lowered it.
    property int change: 0
    property real size: width * 0.82
    readonly property Item label: digits

    height: width

    Drawing {
        anchors.fill: parent
        file: "Cards/" + number.kind + "Plate"
    }
    Drawing {
        visible: number.change !== 0
        anchors.fill: parent
        file: number.change ? "Cards/" + number.kind + (number.change > 0 ? "PlateRaised" : "PlateLowered") : ""
    }
    // The digits and their shadow are in the middle together.
    Digits {
        fall: 0.03
        color: Style.shadow
        visible: number.kind !== "Energy"
    }
    Digits {
        id: digits
        fall: number.kind === "Energy" ? 0 : -0.03
        color: number.color
    }

    component Digits: RtlText {
        // The arrow above a raised number needs room.
        readonly property bool isBelowArrow: number.change > 0
        property real fall
        anchors { centerIn: parent; verticalCenterOffset: fall * number.size + (isBelowArrow ? 0.09 * number.width : 0) }
        text: number.text
        font { family: Style.titleFont; pixelSize: (isBelowArrow ? 0.85 : 1) * number.size }
    }
}
