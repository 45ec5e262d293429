import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

DigitalCardSortPopup {
    id: popup

    anchors.fill: parent
    confirmButton: window.confirmButton
    sortOrderOptionGroup: order.group
    sortByOptionGroup: key.group

    component Key: ChoiceOption {
        property string kind
        width: key.optionWidth
        icon: "qrc:/Assets/Pictures/Cards/gn-" + kind + ".svg"
    }

    ChoiceWindow {
        id: window
        titleId: "title_card_sort"

        ChoiceRow {
            id: key
            titleId: "lbl_sort_by"
            count: 5
            Key { kind: "Time"; TextTranslator { textId: "lbl_sort_date" } }
            Key { icon: "qrc:/Assets/Pictures/Cards.svg"; TextTranslator { textId: "lbl_rarity" } }
            Key { kind: "Energy"; TextTranslator { textId: "lbl_energy" } }
            Key { kind: "Attack"; TextTranslator { textId: "lbl_attack" } }
            Key { kind: "Defense"; TextTranslator { textId: "lbl_defense" } }
        }
        ChoiceRow {
            id: order
            readonly property string what: key.group.selected === 0 ? "date" : "number"
            titleId: "lbl_sort_order"
            count: 2
            ChoiceOption { width: order.optionWidth; TextTranslator { textId: "lbl_sort_" + order.what + "_descending" } }
            ChoiceOption { width: order.optionWidth; TextTranslator { textId: "lbl_sort_" + order.what + "_ascending" } }
        }
    }
}
