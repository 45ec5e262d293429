import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// Asks the player whether to skip something, with the answers yes and no.
Item {
    id: question

    property string titleId
    readonly property alias message: message

    signal answered(bool yes)

    anchors.fill: parent

    PopupColumn {
        hasCloseButton: false

        TitleText { width: parent.width; TextTranslator { textId: question.titleId } }
        BodyText { id: message; width: parent.width; horizontalAlignment: Text.AlignHCenter }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            layoutDirection: Qt.RightToLeft
            spacing: Style.space
            TextButton { objectName: "Yes"; colors: Style.greenPlate; onClicked: question.answered(true); TextTranslator { textId: "lbl_yes" } }
            TextButton { objectName: "No"; onClicked: question.answered(false); TextTranslator { textId: "lbl_no" } }
        }
    }
}
