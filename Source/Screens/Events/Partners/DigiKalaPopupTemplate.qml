import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

DigiKalaPopup {
    id: popup

    anchors.fill: parent

    PopupColumn {
        closesBeside: true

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
}
