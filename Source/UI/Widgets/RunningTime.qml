import QtQuick
import Olvex.Core
import Olvex.UI

// Shows a remaining time of words and numbers: "۲ روز و ۰۵:۰۳:۰۹". When a digit changes, no other one moves. The digits
// in `text` must be Latin; players see Persian ones.
Row {
    id: clock

    property string text
    property int pixelSize: Style.textSize
    property color color: Style.text
    // On one line with words, the digits aren't drawn lower than these.
    property bool isBesideWords: parts.length > 1
    readonly property var parts: text.match(/[\d:]+|[^\d:]+/g) ?? []

    layoutDirection: Qt.RightToLeft
    spacing: 0.2 * pixelSize

    Repeater {
        model: clock.parts.length
        Item {
            readonly property string part: clock.parts[index] ?? ""
            readonly property bool isNumber: /\d/.test(part)
            width: isNumber ? digits.width : words.implicitWidth
            height: words.height

            DigitClock {
                id: digits
                visible: parent.isNumber
                text: visible ? parent.part : ""
                color: clock.color
                anchors.verticalCenter: parent.verticalCenter
                verticalAlignment: clock.isBesideWords ? Text.AlignTop : Text.AlignVCenter
                font.pixelSize: clock.pixelSize
            }
            RtlText {
                id: words
                visible: !parent.isNumber
                text: visible ? parent.part.trim() : ""
                color: clock.color
                style: Text.Outline
                styleColor: Style.well
                font { family: Style.titleFont; pixelSize: clock.pixelSize }
            }
        }
    }
}
