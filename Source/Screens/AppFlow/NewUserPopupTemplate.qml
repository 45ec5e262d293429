import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

NewUserPopup {
    id: popup

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.success
    confirmButton: confirm
    usernameField: name
    avatarSelection: avatars
    progress: cover.progress

    Shade {}
    Item {
        id: window
        y: (parent.height - height) / 3
        width: parent.width
        height: panel.y + panel.height

        Rays {
            anchors.centerIn: face
            width: 3 * face.width
        }
        PopupPanel {
            id: panel
            x: Style.margin
            y: 0.6 * face.height
            width: parent.width - 2 * Style.margin
            height: content.y + content.height + Style.margin - y
        }
        // Lies above the `WaitingCover`, so that the avatar stays bright.
        PlayerFace {
            id: face
            z: 1
            anchors.horizontalCenter: parent.horizontalCenter
            width: 3 * Style.iconSize
            height: width
            address: avatars.selectedImage
        }
        Rectangle {
            z: 1
            anchors { fill: face; margins: -Style.gap / 2 }
            radius: width / 2
            color: "transparent"
            border { width: Style.gap; color: Style.gold }
        }
        Column {
            id: content
            anchors { top: face.bottom; topMargin: Style.space; horizontalCenter: parent.horizontalCenter }
            width: panel.width - 2 * Style.margin
            spacing: Style.space

            TitleText {
                width: parent.width
                TextTranslator { textId: "lbl_new_user_title" }
            }
            // The keyboard covers neither this field nor its button.
            TextBox {
                id: name
                width: parent.width
                charLimit: 20
                TextTranslator { textId: "lbl_new_user_name"; property: "placeholder" }
            }
            TextButton {
                id: confirm
                width: parent.width
                colors: Style.goldPlate
                TextTranslator { textId: "lbl_new_user_confirm" }
            }
            AvatarPicker {
                id: avatars
                width: parent.width
                height: Math.min(contentHeight, 9.6 * Style.iconSize)
            }
        }
        WaitingCover {
            id: cover
            anchors.fill: panel
        }
    }
    PopupEntrance { panel: window }
}
