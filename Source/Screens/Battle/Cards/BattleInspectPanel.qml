import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Shows a card enlarged, with its abilities in words. A card in the hand is shown after a long press: otherwise each drag
// would make the panel flash.
BattleCardInspect {
    id: panel

    placeHolder: holder
    useButton: use

    Shade { onClicked: panel.Close() }
    Item {
        id: holder
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: (panel.hasCoachBelow ? 0.03 : 0.08) * parent.height }
        width: 700
        height: 980
        transformOrigin: Item.Top
        scale: Math.min(1, (panel.hasCoachBelow ? 0.44 : 0.5) * panel.height / height)
    }
    Panel {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: (panel.hasCoachBelow ? 0.49 : 0.6) * parent.height }
        visible: panel.description.length > 0
        width: parent.width - 2 * Style.margin
        height: words.implicitHeight + 2 * Style.space

        IconText {
            id: words
            objectName: "Description"
            x: Style.space
            y: Style.space
            width: parent.width - 2 * Style.space - 4 * Style.hairline
            text: panel.description
        }
    }
    TextButton {
        id: use
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 0.08 * parent.height }
        width: 520
        colors: Style.goldPlate
        TextTranslator {
            textId: panel.useState === BattleCardInspect.Cooldown ? "lbl_ability_cooldown"
                  : panel.useState === BattleCardInspect.NoEnergy ? "lbl_ability_no_energy" : "lbl_use_ability"
        }
        DisplayChip {
            visible: panel.energyCost.length > 0
            anchors { right: parent.right; rightMargin: -Style.section; verticalCenter: parent.verticalCenter }
            width: price.width + Style.space
            Row {
                id: price
                anchors.verticalCenter: parent.verticalCenter
                Drawing { file: "Battle/Energy"; width: 90 }
                TitleText { anchors.verticalCenter: parent.verticalCenter; text: panel.energyCost; color: Style.text; font.pixelSize: Style.buttonSize }
            }
        }
    }
    Animator {
        AnimatorState {
            Move { target: panel; property: "opacity"; start: panel.isInHand ? 0.3 : 0.12; end: start + 0.18 }
        }
    }
}
