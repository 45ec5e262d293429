import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// Lets the player change avatar and name.
InnerWindow {
    id: editor

    readonly property LevelRoadProfileMenu menu: parent

    anchors.fill: parent

    PopupWindow {
        closesBeside: true
        // As high as all avatars need, if there is room for it below the economy bar.
        height: Math.min(parent.height - 2 * (Style.economyBarHeight + Style.space), name.height + Math.ceil(faces.contentHeight) + 2 * Style.touchHeight + 5 * Style.margin + 4 * Style.hairline)
        TitleText {
            id: name
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.margin }
            // Beside the close button.
            width: parent.width - 2 * Style.section
            wrapMode: Text.NoWrap
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 34
            text: editor.menu.userName
        }
        TextButton {
            id: rename
            objectName: "EditUsernameButton"
            anchors { horizontalCenter: parent.horizontalCenter; top: name.bottom; topMargin: Style.gap }
            onClicked: editor.menu.EditUsername()
            TextTranslator { textId: "lbl_edit_name" }
        }
        AvatarPicker {
            id: faces
            anchors { left: parent.left; right: parent.right; top: rename.bottom; bottom: save.top; margins: Style.margin }
            saveButton: save
        }
        TextButton {
            id: save
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.margin }
            colors: Style.goldPlate
            onClicked: editor.Close()
            TextTranslator { textId: "lbl_save" }
        }
    }
}
