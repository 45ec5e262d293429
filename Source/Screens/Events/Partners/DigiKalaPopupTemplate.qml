import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

DigiKalaPopup {
    id: popup

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close

    Shade { id: shade; onClicked: popup.Close() }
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

            Drawing { anchors.horizontalCenter: parent.horizontalCenter; width: 320; file: "Partners/Shop" }
            TitleText { width: parent.width; TextTranslator { textId: "title_digikala" } }
            BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; TextTranslator { textId: "msg_digikala" } }
            TextButton {
                objectName: "ShopButton"
                anchors.horizontalCenter: parent.horizontalCenter
                colors: Style.goldPlate
                onClicked: popup.OpenDigiKalaURL()
                TextTranslator { textId: "lbl_digikala_open" }
            }
        }
        CloseButton { onClicked: popup.Close() }
    }
    PopupEntrance { shade: shade; panel: panel }
}
