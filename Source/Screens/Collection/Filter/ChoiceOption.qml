import QtQuick
import Olvex.Core
import Olvex.UI

// An option in a `ChoiceWindow`. Chosen ones are blue, since only the confirm button is gold.
BaseButton {
    id: option

    property string text
    property url icon
    property bool selected: false

    height: icon.toString() ? 164 : 112
    pushScale: 0.94
    sound: Sounds.click

    Rectangle {
        anchors.fill: parent
        radius: 0.8 * Style.radius
        color: option.selected ? Style.bluePlate.lip : Style.well
        border { width: 2 * Style.hairline; color: option.selected ? Style.ice : Style.panelTop }
    }
    Column {
        anchors.centerIn: parent
        width: parent.width - Style.gap
        opacity: option.selected ? 1 : 0.55

        CardIcon { anchors.horizontalCenter: parent.horizontalCenter; width: 84; source: option.icon }
        Item {
            width: parent.width
            height: words.height
            RtlText {
                id: words
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 24
                text: option.text
                color: Style.text
                font { family: Style.titleFont; pixelSize: option.icon.toString() ? Style.smallSize : Style.textSize }
            }
        }
    }
}
