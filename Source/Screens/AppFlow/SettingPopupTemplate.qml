import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

SettingPopup {
    id: popup

    component Caption: ShortText {
        width: parent.width
        color: Style.quietText
        font.pixelSize: Style.smallSize
    }

    component SoundTile: BaseButton {
        id: tile

        property string picture
        property bool on
        property alias label: label.data

        width: (window.column.width - Style.space) / 2
        height: 1.7 * Style.touchHeight
        pushScale: 0.97
        sound: Sounds.click

        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: Style.well
        }
        Drawing {
            anchors { right: parent.right; top: parent.top; margins: Style.space }
            file: tile.picture
            width: 0.7 * Style.iconSize
            opacity: tile.on ? 1 : 0.4
        }
        Toggle {
            anchors { left: parent.left; top: parent.top; margins: Style.space }
            on: tile.on
        }
        ShortText {
            id: label
            anchors { right: parent.right; bottom: parent.bottom; margins: Style.space }
        }
    }

    component Places: Row {
        id: places

        property var names

        anchors.fill: parent
        layoutDirection: Qt.RightToLeft

        Repeater {
            model: places.names
            BaseButton {
                objectName: modelData
                width: places.width / places.names.length
                height: places.height
                sound: Sounds.click
                onClicked: popup.OpenLink(modelData)

                Drawing {
                    anchors.horizontalCenter: parent.horizontalCenter
                    file: "Settings/" + modelData
                    width: Style.iconSize
                }
                Caption {
                    anchors.bottom: parent.bottom
                    horizontalAlignment: Text.AlignHCenter
                    TextTranslator { textId: "lbl_link_" + modelData.toLowerCase() }
                }
            }
        }
    }

    anchors.fill: parent
    registerationSelector: registration
    socialButtonsState: social

    PopupColumn {
        id: window
        closesBeside: true

        TitleText {
            width: parent.width
            TextTranslator { textId: "lbl_settings" }
        }
        PageSelector {
            id: registration
            width: parent.width
            height: 1.7 * Style.touchHeight

            Rectangle {
                objectName: "Registered"
                anchors.fill: parent
                radius: Style.radius
                color: Style.well

                Column {
                    anchors { left: edit.right; right: parent.right; margins: Style.space; verticalCenter: parent.verticalCenter }
                    spacing: Style.gap

                    Caption {
                        TextTranslator { textId: popup.isSmsAuth ? "lbl_phone" : "lbl_email" }
                    }
                    ShortText {
                        width: parent.width
                        horizontalAlignment: Text.AlignRight
                        fontSizeMode: Text.HorizontalFit
                        farsi: popup.isSmsAuth
                        text: popup.userAuthValue
                    }
                }
                IconButton {
                    id: edit
                    objectName: "EditPhoneButton"
                    anchors { left: parent.left; leftMargin: popup.isSmsAuth ? Style.space : 0; verticalCenter: parent.verticalCenter }
                    visible: popup.isSmsAuth
                    width: popup.isSmsAuth ? Style.touchHeight : 0
                    height: Style.touchHeight
                    file: "Settings/Pencil"
                    drawing.width: 0.7 * Style.iconSize
                    onClicked: popup.EditPhone()
                }
            }
            Item {
                objectName: "SignUp"
                anchors.fill: parent

                Caption {
                    height: signUp.y
                    horizontalAlignment: Text.AlignHCenter
                    wrapMode: Text.Wrap
                    TextTranslator { textId: "lbl_not_registered" }
                }
                TextButton {
                    id: signUp
                    objectName: "SignUpButton"
                    anchors.bottom: parent.bottom
                    width: parent.width
                    colors: Style.goldPlate
                    onClicked: popup.SignUp()
                    TextTranslator { textId: "lbl_register_account" }
                }
            }
        }
        Row {
            layoutDirection: Qt.RightToLeft
            spacing: Style.space

            SoundTile {
                objectName: "MusicButton"
                picture: "Settings/Music"
                on: !popup.musicMuted
                onClicked: popup.ToggleMusic()
                label: TextTranslator { textId: "lbl_music" }
            }
            SoundTile {
                objectName: "SoundButton"
                picture: "Settings/Sound"
                on: !popup.sfxMuted
                onClicked: popup.ToggleSfx()
                label: TextTranslator { textId: "lbl_sfx" }
            }
        }
        Item { width: 1; height: 1 }
        PageSelector {
            id: social
            width: parent.width
            height: Style.iconSize + Style.gap + 1.4 * Style.smallSize

            // The first page is the usual one, the second is for players in Iraq.
            Places { names: ["Support", "Eitaa", "Rubika", "Telegram", "Instagram"] }
            Places { names: ["Support", "WhatsApp", "Telegram", "Instagram"] }
        }
        BaseButton {
            objectName: "ExitButton"
            anchors.horizontalCenter: parent.horizontalCenter
            width: leave.width
            height: 0.8 * Style.touchHeight
            sound: Sounds.click
            onClicked: popup.LogOut()

            Row {
                id: leave
                anchors.verticalCenter: parent.verticalCenter
                layoutDirection: Qt.RightToLeft
                spacing: Style.gap

                Drawing {
                    file: "Settings/Leave"
                    width: 1.2 * Style.textSize
                }
                ShortText {
                    color: Style.quietText
                    TextTranslator { textId: "lbl_logout" }
                }
            }
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            height: version.height
            layoutDirection: Qt.RightToLeft
            spacing: Style.margin

            UserPropertyView {
                id: supportId
                objectName: "SupportId"
                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(idLabel.implicitWidth, window.column.width - version.width - parent.spacing)
                height: 0.8 * Style.touchHeight
                visible: popup.hasSupportId
                property: UserPropertyView.SupportID
                textLocalizationId: "lbl_support_id"
                copyToClipboard: true
                sound: Sounds.click

                Caption {
                    id: idLabel
                    anchors.verticalCenter: parent.verticalCenter
                    fontSizeMode: Text.HorizontalFit
                    text: supportId.text
                }
            }
            AppVersionText {
                id: version
                color: Style.faintText
                font.pixelSize: Style.smallSize
            }
        }
    }
}
