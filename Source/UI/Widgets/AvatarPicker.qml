import QtQuick
import Olvex.UI

// The grid of pictures from which players choose their avatar: `AvatarPicker { width: 800; height: 600 }`.
UIAvatarSelection {
    id: picker

    readonly property real contentHeight: grid.height

    component Arrow: Rectangle {
        z: 1
        visible: false
        anchors.horizontalCenter: parent.horizontalCenter
        width: 2 * Style.space
        height: width
        radius: width / 2
        color: Style.panelBottom
        border { width: Style.hairline; color: Style.panelEdge }

        Drawing {
            anchors.centerIn: parent
            file: "Down"
            width: Style.space
        }
    }

    scrollView: view
    content: grid
    upArrow: up
    downArrow: down
    avatarTemplate: AvatarSelectionItem {
        id: cell

        width: grid.cellWidth
        height: grid.cellHeight
        pushScale: 0.94
        sound: Sounds.click
        avatarImage: face
        selectedBG: ring

        Rectangle {
            anchors { fill: parent; margins: Style.gap / 2 }
            radius: Style.radius
            color: Style.well
        }
        PlayerFace {
            id: face
            anchors { fill: parent; margins: Style.gap / 2 }
            radius: Style.radius
            opacity: loading ? 0.4 : 1
        }
        Rectangle {
            id: ring
            anchors.fill: parent
            radius: Style.radius + Style.gap / 2
            color: "transparent"
            border { width: Style.gap / 2; color: Style.gold }
        }
    }

    ScrollView {
        id: view
        anchors.fill: parent
        clip: true
        horizontal: false
        FlexibleGridLayoutGroup {
            id: grid
            width: view.width
            preferedConstraintSize: 2 * Style.iconSize
            spacing: Style.gap
        }
    }
    Arrow { id: up; rotation: 180; anchors.verticalCenter: parent.top }
    Arrow { id: down; anchors.verticalCenter: parent.bottom }
}
