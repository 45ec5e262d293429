import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A button with a summary of the unfinished deck: the number of cards, the most frequent attributes, and the
// energy that cards cost.
BaseButton {
    id: summary

    property DraftingArea drafting

    height: 168
    pushScale: 0.98
    sound: Sounds.click
    interactable: drafting.cardCount > 0

    Panel { anchors.fill: parent; radius: Style.radius }
    Drawing {
        id: pile
        anchors { right: parent.right; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
        file: "Deck"
        width: 96
    }
    RtlText {
        id: count
        anchors { right: pile.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
        text: summary.drafting.cardCount + "/20"
        color: Style.text
        font { family: Style.titleFont; pixelSize: 60 }
        Animator {
            id: growth
            AnimatorState { name: "Still" }
            AnimatorState {
                name: "Grow"
                Move { target: count; property: "scale"; from: 1.4; end: 0.3; easing.type: Easing.OutCubic }
            }
        }
        readonly property int cards: summary.drafting.cardCount
        onCardsChanged: growth.Play("Grow")
    }
    Row {
        anchors { right: count.left; rightMargin: Style.margin; verticalCenter: parent.verticalCenter }
        layoutDirection: Qt.RightToLeft
        spacing: Style.space
        Repeater {
            model: summary.drafting.attributes
            Column {
                required property var modelData
                AttributeIcon {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 62
                    attribute: parent.modelData.attribute
                }
                RtlText {
                    anchors.horizontalCenter: parent.horizontalCenter
                    text: parent.modelData.count + "/20"
                    color: Style.text
                    font { family: Style.titleFont; pixelSize: 36 }
                }
            }
        }
    }
    Row {
        anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
        spacing: 10
        Repeater {
            model: summary.drafting.energyBars.length
            Column {
                required property int index
                spacing: 2
                Rectangle {
                    width: 36
                    height: 84
                    radius: 10
                    color: Style.well
                    Rectangle {
                        anchors.bottom: parent.bottom
                        width: parent.width
                        height: parent.height * summary.drafting.energyBars[parent.parent.index]
                        radius: 10
                        color: Style.gold
                    }
                }
                ShortText {
                    anchors.horizontalCenter: parent.horizontalCenter
                    text: parent.index + 1
                    color: Style.quietText
                    font.pixelSize: 30
                }
            }
        }
    }
}
