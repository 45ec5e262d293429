import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

OcrDownloaderPopup {
    id: popup

    anchors.fill: parent
    state: pages
    progress: bar

    component Page: Column {
        id: page

        property string titleId
        property string textId
        default property alias action: action.data

        anchors.verticalCenter: parent.verticalCenter
        width: parent.width
        spacing: Style.space

        TitleText {
            width: parent.width
            TextTranslator { textId: page.titleId }
        }
        BodyText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            TextTranslator { textId: page.textId }
        }
        Item {
            id: action
            width: parent.width
            height: childrenRect.height
        }
    }

    PopupWindow {
        height: picture.height + 720

        Drawing {
            id: picture
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.margin }
            file: "Scan"
            width: 1.6 * Style.iconSize
        }
        PageSelector {
            id: pages
            anchors { left: parent.left; right: parent.right; top: picture.bottom; bottom: parent.bottom; margins: Style.margin; topMargin: Style.space }
            defaultPage: 0

            Page {
                titleId: "lbl_scanner_title"
                textId: "lbl_scanner_offer"
                TextButton {
                    objectName: "Download"
                    width: parent.width
                    colors: Style.goldPlate
                    onClicked: popup.Download()
                    TextTranslator { textId: "lbl_scanner_download" }
                }
            }
            Page {
                titleId: "lbl_scanner_title"
                textId: "lbl_scanner_downloading"
                Column {
                    width: parent.width
                    spacing: Style.space
                    ProgressBar { id: bar; width: parent.width; value: 0 }
                    TextButton {
                        objectName: "Cancel"
                        width: parent.width
                        onClicked: popup.Cancel()
                        TextTranslator { textId: "lbl_cancel" }
                    }
                }
            }
            Page {
                titleId: "lbl_scanner_done_title"
                textId: "lbl_scanner_done"
                TextButton {
                    objectName: "Done"
                    width: parent.width
                    colors: Style.goldPlate
                    onClicked: popup.Close()
                    TextTranslator { textId: "lbl_scanner_go" }
                }
            }
            Page {
                titleId: "lbl_scanner_failed_title"
                textId: "lbl_scanner_failed"
                TextButton {
                    objectName: "Retry"
                    width: parent.width
                    colors: Style.goldPlate
                    onClicked: popup.Download()
                    TextTranslator { textId: "lbl_scanner_retry" }
                }
            }
        }
    }
}
