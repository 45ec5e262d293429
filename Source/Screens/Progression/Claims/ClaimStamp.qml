import QtQuick
import Olvex.Core
import Olvex.UI

// The stamp on a claimed reward.
Rectangle {
    width: word.implicitWidth + 2 * Style.space
    height: word.implicitHeight
    radius: Style.gap
    rotation: -12
    color: Qt.alpha(Style.night, 0.8)
    border { width: 2 * Style.hairline; color: Style.green }

    RtlText {
        id: word
        anchors.centerIn: parent
        color: Style.green
        font { family: Style.titleFont; pixelSize: 52 }
        TextTranslator { textId: "lbl_claimed" }
    }
}
