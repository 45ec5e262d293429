import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

DraftingCardInspectPopup {
    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    stage: stage
    modePanel: pick
    modes: [pick]
    buttons: [pick]
    fraction: place

    CardStageView {
        id: stage
        head: FractionText { id: place; anchors.horizontalCenter: parent.horizontalCenter }

        TextButton {
            id: pick
            objectName: "Add"
            width: parent.width
            colors: Style.goldPlate
            TextTranslator { textId: "lbl_draft_pick_card" }
        }
    }
}
