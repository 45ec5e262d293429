import QtQuick
import Olvex.Screens
import Olvex.UI

// Marks a slot that can take what the player drags: with a thin frame, or with a wide bright one while the finger is
// over it. The mark is drawn above the cards on the pitch, but below the dragged one.
Item {
    id: mark

    property BattleSlot slot
    readonly property bool isAimedAt: slot.isHovered

    visible: slot.visible && slot.isOutlined
    z: isAimedAt ? 0.6 : 0.5
    width: 240
    height: 280
    transform: Projection { place: mark.slot.spot; pixelsPerUnit: 10 }

    component Frame: Rectangle {
        // How far it reaches beyond the card.
        property real reach

        anchors { fill: parent; margins: -reach }
        radius: 24 + reach
        color: "transparent"
    }
    Frame {
        visible: !mark.isAimedAt
        reach: 4
        border { width: 10; color: Style.gold }
    }
    Frame { visible: mark.isAimedAt; reach: 40; border { width: 24; color: Qt.alpha(Style.gold, 0.55) } }
    Frame { visible: mark.isAimedAt; reach: 26; border { width: 18; color: Style.text } }
}
