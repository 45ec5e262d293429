import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Labels on the player's slots: forward, defender or goalkeeper.
Item {
    id: labels

    Repeater {
        model: labels.parent ? Array.from(labels.parent.children).filter(child => child instanceof BattleSlot && child.selfSide) : []
        TitleText {
            id: label

            required property BattleSlot modelData

            width: 300
            height: 90
            wrapMode: Text.NoWrap
            fontSizeMode: Text.Fit
            color: Style.text
            font.pixelSize: 64
            transform: Projection { place: label.modelData.spot; pixelsPerUnit: 10 }
            TextTranslator {
                textId: label.modelData.slotId === 6 ? "lbl_goalkeeper" : label.modelData.slotId < 3 ? "lbl_forward" : "lbl_defender"
            }
        }
    }
}
