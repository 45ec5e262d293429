import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

DigitalCardFilterPopup {
    id: popup

    anchors.fill: parent
    confirmButton: window.confirmButton
    nameInput: name
    rarityOptionGroup: rarity.group
    paOptionGroup: attribute.group
    energyOptionGroup: energy.group

    ChoiceWindow {
        id: window
        titleId: "title_card_filter"

        TextBox {
            id: name
            width: parent.width
            charLimit: 30
            TextTranslator { textId: "lbl_search_name"; property: "placeholder" }
        }
        ChoiceRow {
            id: rarity
            titleId: "lbl_rarity"
            count: 3
            multiSelect: true
            ChoiceOption { width: rarity.optionWidth; TextTranslator { textId: "lbl_rarity_basic" } }
            ChoiceOption { width: rarity.optionWidth; TextTranslator { textId: "lbl_rarity_advance" } }
            ChoiceOption { width: rarity.optionWidth; TextTranslator { textId: "lbl_rarity_premium" } }
        }
        ChoiceRow {
            id: attribute
            titleId: "lbl_personal_attribute"
            count: 5
            multiSelect: true
            Repeater {
                model: ["Control", "Speed", "Accuracy", "Power", "Leadership"]
                ChoiceOption {
                    width: attribute.optionWidth
                    icon: "qrc:/Assets/Pictures/Cards/pa-" + modelData + ".svg"
                    TextTranslator { textId: "digicard_pa_name_" + modelData.toLowerCase() }
                }
            }
        }
        ChoiceRow {
            id: energy
            titleId: "lbl_energy"
            count: 7
            multiSelect: true
            Repeater {
                model: 7
                ChoiceOption { width: energy.optionWidth; text: index < 6 ? index : "+6" }
            }
        }
    }
}
