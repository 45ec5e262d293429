import QtQuick
import Olvex.UI

// Every reward in the sizes of a card, of a button and of a letter.
AppMenu {
    property var rewards

    anchors.fill: parent
    showsEconomyBar: false

    Rectangle { anchors.fill: parent; color: Style.well }
    Grid {
        id: grid
        anchors.fill: parent
        anchors.margins: Style.margin
        columns: 3
        Repeater {
            model: rewards
            Column {
                width: grid.width / 3
                topPadding: Style.space
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: Style.gap
                    Repeater {
                        model: [120, 56, 28]
                        Image {
                            anchors.verticalCenter: parent.verticalCenter
                            source: parent.parent.icon
                            sourceSize: Qt.size(modelData, modelData)
                        }
                    }
                }
                readonly property url icon: modelData.icon
                BodyText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    color: modelData.color
                    text: modelData.name
                    font.family: Style.titleFont
                }
            }
        }
    }
}
