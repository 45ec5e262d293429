import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

NewsPopup {
    id: popup

    anchors.fill: parent
    selector: pages
    readMoreButton: more
    newsListContent: rows
    listScrollView: list
    newsImage: picture
    newsItemTemplate: NewsEntry {
        id: entry

        width: rows.width
        height: 232
        pushScale: 0.98
        sound: Sounds.click
        thumbnail: thumb

        Rectangle { anchors.fill: parent; radius: Style.radius; color: Style.well }
        PictureSlot {
            id: thumb
            anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: Style.gap }
            width: height
            radius: Style.radius - Style.gap
            fallback: "Home/News"
        }
        ShortText {
            anchors { right: thumb.left; left: parent.left; top: parent.top; margins: Style.space }
            wrapMode: Text.Wrap
            maximumLineCount: 2
            elide: Text.ElideRight
            text: entry.title
            font.pixelSize: 40
        }
        ShortText {
            anchors { right: thumb.left; bottom: parent.bottom; margins: Style.space; bottomMargin: Style.gap }
            color: Style.faintText
            text: entry.date
            font.pixelSize: Style.smallSize
        }
    }

    PopupWindow {
        id: window

        // As high as its content, if the screen has room for it.
        readonly property real wanted: news.visible ? text.height + Style.gap + buttons.height : nothing.visible ? 700 : rows.height

        height: Math.min(parent.height - 2 * Style.section, title.height + wanted + 3 * Style.space + Style.gap)

        TitleText {
            id: title
            anchors { top: parent.top; topMargin: Style.space; horizontalCenter: parent.horizontalCenter }
            TextTranslator { textId: "lbl_news" }
        }
        PageSelector {
            id: pages
            anchors { left: parent.left; right: parent.right; top: title.bottom; bottom: parent.bottom; margins: Style.space }
            defaultPage: 0

            Item {
                objectName: "List"
                anchors.fill: parent

                ScrollView {
                    id: list
                    anchors.fill: parent
                    clip: true
                    Column {
                        id: rows
                        width: list.width
                        spacing: Style.gap
                    }
                }
                ListEdges { list: list; window: window }
                Notice { id: nothing; anchors.fill: list; visible: rows.height === 0; file: "Home/News"; TextTranslator { textId: "msg_no_news" } }
            }
            Item {
                id: news
                objectName: "Expand"
                anchors.fill: parent

                ScrollView {
                    id: page
                    anchors { left: parent.left; right: parent.right; top: parent.top; bottom: buttons.top; bottomMargin: Style.gap }
                    clip: true
                    Column {
                        id: text
                        width: page.width
                        spacing: Style.space
                        PictureSlot {
                            id: picture
                            // A tall picture gets more room, but the text stays in sight. Only the fallback has a `source`.
                            readonly property real proportion: source.toString() ? 0 : implicitHeight / implicitWidth
                            visible: address !== ""
                            width: parent.width
                            height: Math.max(0.56, Math.min(proportion, 1)) * width
                            radius: Style.radius
                            fallback: "Home/News"
                        }
                        BodyText {
                            width: parent.width
                            color: Style.gold
                            text: popup.newsTitle
                            font { family: Style.titleFont; pixelSize: Style.buttonSize }
                        }
                        BodyText { width: parent.width; color: Style.faintText; text: popup.newsDate; font.pixelSize: Style.smallSize }
                        BodyText { width: parent.width; text: popup.newsText }
                    }
                }
                ListEdges { list: page; window: window }
                Row {
                    id: buttons
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    layoutDirection: Qt.RightToLeft
                    spacing: Style.space
                    TextButton { id: more; colors: Style.goldPlate; TextTranslator { textId: "lbl_read_more" } }
                    TextButton { onClicked: popup.ShowList(); TextTranslator { textId: "lbl_news" } }
                }
            }
        }
    }
}
