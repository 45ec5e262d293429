import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The camera's picture fills the screen, and is dark except for the strip that is read, between two texts.
CodeScanPopup {
    id: popup

    // The camera's picture also covers the sides of a tablet: see `Popup`.
    readonly property bool fillsScreen: !missing.visible && shade.isDark

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    cameraImage: camera
    noCamera: missing
    focusArea: strip
    scanningImage: line
    // The strip has 0.1 of the screen's height and 0.8 of its width. The picture may be larger than the screen.
    scanW: 0.1 / camera.scale
    scanH: 0.8 / camera.scale

    component Corner: Item {
        width: 1.5 * Style.space
        height: width
        clip: true

        Rectangle {
            width: 2 * parent.width
            height: 2 * parent.height
            radius: Style.gap
            color: "transparent"
            border { width: 3 * Style.hairline; color: Style.gold }
        }
    }

    Shade { id: shade; night: missing.visible ? 0 : 1 }
    CameraView {
        id: camera
        visible: !missing.visible
        anchors.centerIn: parent
        width: Style.screen.width
        height: implicitHeight
        // The popup isn't in the middle of the screen, so the picture must be large enough to reach the upper edge.
        scale: Math.max(1, (2 * Style.screen.height - popup.height) / height)

        Item {
            id: strip
            Corner {}
            Corner { x: parent.width - width; rotation: 90 }
            Corner { x: parent.width - width; y: parent.height - height; rotation: 180 }
            Corner { y: parent.height - height; rotation: 270 }
            Rectangle {
                id: line
                x: 2 * Style.space
                y: parent.height - 2 * height
                width: parent.width - 2 * x
                height: Style.hairline
                color: Style.danger
            }
        }
    }
    WholeScreen {
        visible: !missing.visible
        RectFocusOverlay {
            anchors.fill: parent
            focusRectTransform: strip
            roundness: Style.gap
            color: Qt.rgba(Style.night.r, Style.night.g, Style.night.b, 0.86)
        }
    }
    TitleText {
        visible: !missing.visible
        anchors { bottom: parent.verticalCenter; bottomMargin: 200 }
        x: Style.margin
        width: parent.width - 2 * Style.margin
        TextTranslator { textId: "lbl_scan_title" }
    }
    BodyText {
        visible: !missing.visible
        anchors { top: parent.verticalCenter; topMargin: 200 }
        x: Style.margin
        width: parent.width - 2 * Style.margin
        horizontalAlignment: Text.AlignHCenter
        TextTranslator { textId: "lbl_scan_hint" }
    }
    PopupPanel {
        id: missing
        anchors.centerIn: parent
        width: parent.width - 2 * Style.margin
        height: apology.height + 2 * Style.margin

        Column {
            id: apology
            anchors.centerIn: parent
            width: parent.width - 2 * Style.margin
            spacing: Style.space

            Drawing { anchors.horizontalCenter: parent.horizontalCenter; file: "Scan"; width: 1.6 * Style.iconSize }
            BodyText {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                TextTranslator { textId: "lbl_scan_no_camera" }
            }
            TextButton {
                objectName: "WriteButton"
                width: parent.width
                colors: Style.goldPlate
                onClicked: popup.Close()
                TextTranslator { textId: "lbl_ok" }
            }
        }
    }
    CloseButton {
        visible: !missing.visible
        anchors { horizontalCenter: popup.horizontalCenter; verticalCenter: undefined; horizontalCenterOffset: 0; verticalCenterOffset: 0; bottom: popup.bottom; bottomMargin: Style.space }
        onClicked: popup.Close()
    }
}
