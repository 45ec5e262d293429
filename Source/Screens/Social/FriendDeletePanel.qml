import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Lies over a friend's row and offers to end the friendship. A tap beside the button takes it away again.
BaseButton {
    id: panel

    property FriendListItem friend

    width: friend.width
    height: friend.height - Style.gap
    pushScale: 1
    onClicked: friend.DismissClosePanel()

    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Style.panelBottom
        border { width: Style.hairline; color: Style.danger }
    }
    TextButton {
        objectName: "DeleteButton"
        anchors { left: parent.left; leftMargin: Style.gap; verticalCenter: parent.verticalCenter }
        height: parent.height - 2 * Style.gap
        colors: Style.redPlate
        onClicked: panel.friend.Delete()
        TextTranslator { textId: "lbl_remove_friend" }
    }
    TextButton {
        objectName: "KeepButton"
        anchors { right: parent.right; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
        height: parent.height - 2 * Style.gap
        onClicked: panel.friend.DismissClosePanel()
        TextTranslator { textId: "lbl_keep_friend" }
    }
    Animator {
        AnimatorState {
            name: "ShowDeleteButton"
            Move { target: panel; property: "opacity"; end: 0.15 }
            Move { target: panel; property: "x"; from: -200; to: 0; end: 0.25; easing.type: Easing.OutCubic }
        }
        AnimatorState {
            name: "HideDeleteButton"
            Move { target: panel; property: "opacity"; from: 1; to: 0; end: 0.15 }
        }
    }
}
