import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// What a card can do, in words with icons. The chosen tab looks like a part of its page.
DigitalCardInfoUI {
    id: info

    component Tab: BaseButton {
        id: tab

        property string text
        property url icon
        readonly property alias choice: choice

        width: (info.width - 3 * Style.gap) / 4
        height: Style.iconSize
        pushScale: 0.97

        BooleanObject {
            id: choice
            trueState: chosen
            falseState: other
        }
        Rectangle {
            id: other
            anchors { fill: parent; topMargin: Style.gap; bottomMargin: -Style.radius }
            radius: Style.radius
            color: Style.well
            border { width: 2 * Style.hairline; color: Style.panelTop }
        }
        Rectangle {
            id: chosen
            anchors { fill: parent; bottomMargin: -Style.radius }
            radius: Style.radius
            color: Style.panelTop
            border { width: 2 * Style.hairline; color: Style.panelEdge }
        }
        Row {
            anchors.centerIn: parent
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap / 2
            opacity: chosen.visible ? 1 : 0.7
            CardIcon { anchors.verticalCenter: parent.verticalCenter; width: 56; source: tab.icon }
            RtlText {
                anchors.verticalCenter: parent.verticalCenter
                text: tab.text
                color: chosen.visible ? Style.gold : Style.quietText
                font { family: Style.titleFont; pixelSize: Style.textSize }
            }
        }
    }
    component Fact: Row {
        property alias icon: picture.source
        property alias text: words.text

        visible: text !== ""
        layoutDirection: Qt.RightToLeft
        spacing: Style.gap / 2
        CardIcon { id: picture; width: 56 }
        ShortText {
            id: words
            anchors.verticalCenter: parent.verticalCenter
            verticalAlignment: Text.AlignTop
            color: Style.quietText
            font.pixelSize: Style.smallSize
        }
    }
    component Number: Item {
        property alias name: name.textId
        property alias meaning: meaning.textId
        default property alias content: place.data

        width: parent.width
        height: 84

        Item {
            id: place
            anchors.right: parent.right
            width: 84
            height: 84
        }
        RtlText {
            anchors { right: place.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
            width: 150
            color: Style.gold
            font { family: Style.titleFont; pixelSize: Style.textSize }
            TextTranslator { id: name }
        }
        ShortText {
            anchors { left: parent.left; right: place.left; rightMargin: 150 + 2 * Style.gap; verticalCenter: parent.verticalCenter }
            wrapMode: Text.Wrap
            font.pixelSize: Style.smallSize
            TextTranslator { id: meaning }
        }
    }

    height: Style.iconSize + page.height
    tabGroup: tabs
    tabItems: [ability, trait, attribute, numbers]

    BooleanObjectGroup {
        id: tabs
        booleanObjects: [ability.choice, trait.choice, attribute.choice, numbers.choice]
    }
    Row {
        anchors.right: parent.right
        layoutDirection: Qt.RightToLeft
        spacing: Style.gap
        Tab { id: ability; icon: info.face.functionIcon; TextTranslator { textId: "lbl_card_ability" } }
        Tab { id: trait; icon: info.face.traitIcon; TextTranslator { textId: "lbl_card_trait" } }
        Tab { id: attribute; icon: info.face.attributeIcon; TextTranslator { textId: "lbl_personal_attribute" } }
        Tab { id: numbers; TextTranslator { textId: "lbl_card_numbers" } }
    }
    Rectangle {
        id: page
        y: Style.iconSize
        width: parent.width
        height: 400
        radius: Style.radius
        color: Style.panelTop
        border { width: 2 * Style.hairline; color: Style.panelEdge }

        Column {
            visible: tabs.activeIndex !== DigitalCardInfoUI.TabIndex_Hint
            anchors { fill: parent; margins: Style.space; topMargin: Style.gap }
            spacing: Style.gap / 2

            RtlText {
                width: parent.width
                text: [info.functionName, info.traitName, info.paName, ""][tabs.activeIndex]
                color: Style.gold
                font { family: Style.titleFont; pixelSize: 52 }
            }
            IconText {
                width: parent.width
                lineHeight: 1.05
                text: info.contentText
            }
            Row {
                visible: tabs.activeIndex === DigitalCardInfoUI.TabIndex_Function
                anchors.right: parent.right
                layoutDirection: Qt.RightToLeft
                spacing: Style.space
                Fact { icon: info.face.triggerIcon; text: info.triggerName }
                Fact { icon: info.face.formationIcon; text: info.formationName }
                Fact { icon: "qrc:/Assets/Pictures/Cards/gn-Time.svg"; text: info.duration || "" }
            }
        }
        Column {
            visible: tabs.activeIndex === DigitalCardInfoUI.TabIndex_Hint
            anchors { fill: parent; margins: Style.gap; rightMargin: Style.space; leftMargin: Style.space }
            spacing: Style.gap / 2
            Number {
                name: "lbl_energy"
                meaning: "msg_card_energy"
                CardNumber { width: 84; size: 56; kind: "Energy"; text: info.face.energy; color: Style.goldPlate.text }
            }
            Number {
                name: "lbl_attack"
                meaning: "msg_card_attack"
                CardNumber { width: 84; size: 56; kind: "Attack"; text: info.attack }
            }
            Number {
                name: "lbl_defense"
                meaning: "msg_card_defense"
                CardNumber { width: 84; size: 56; kind: "Defense"; text: info.defense }
            }
            Number {
                name: "lbl_assist"
                meaning: "msg_card_assist"
                TitleText { width: 84; text: "+" + info.assist; color: Style.text; font.pixelSize: 52 }
            }
        }
    }
}
