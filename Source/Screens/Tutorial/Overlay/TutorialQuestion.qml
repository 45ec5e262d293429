import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// Asks the player whether the lesson shall end.
Item {
    id: question

    property string titleId
    readonly property alias message: message

    signal answered(bool yes)

    anchors.fill: parent

    Shade { id: shade }
    PopupPanel {
        id: panel
        anchors.centerIn: parent
        width: parent.width - 2 * Style.margin
        height: content.height + 2 * Style.margin

        Column {
            id: content
            anchors.centerIn: parent
            width: parent.width - 2 * Style.margin
            spacing: Style.space

            TitleText { width: parent.width; TextTranslator { textId: question.titleId } }
            BodyText { id: message; width: parent.width; horizontalAlignment: Text.AlignHCenter }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                layoutDirection: Qt.RightToLeft
                spacing: Style.space
                TextButton { colors: Style.greenPlate; onClicked: question.answered(true); TextTranslator { textId: "lbl_yes" } }
                TextButton { onClicked: question.answered(false); TextTranslator { textId: "lbl_no" } }
            }
        }
    }
    PopupEntrance { shade: shade; panel: panel }
}
