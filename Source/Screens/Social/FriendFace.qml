import QtQuick
import Olvex.Screens
import Olvex.UI

// Shows the player of a row: picture, name, friend code and status. Its children are the row's buttons, from the left:
//
//     FriendFindItem { face: look; FriendFace { id: look; player: row; TextButton { … } } }
Item {
    id: face

    property FriendListItemBase player
    property bool showsStatus: true
    default property alias actions: actions.data

    // `PlayerList` shows it once the row is in sight.
    visible: false
    width: player.width
    height: Style.touchHeight + Style.gap

    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Style.well
    }
    PlayerFace {
        id: avatar
        anchors { right: parent.right; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
        width: height
        height: parent.height - 2 * Style.gap
        address: face.player.avatar
        opacity: loading ? 0.4 : 1
    }
    Rectangle {
        anchors { right: avatar.right; bottom: avatar.bottom }
        visible: face.showsStatus
        width: 36
        height: width
        radius: width / 2
        color: face.player.isOnline ? Style.green : Style.faintText
        border { width: 2 * Style.hairline; color: Style.well }
    }
    ShortText {
        id: name
        anchors { right: avatar.left; left: actions.right; margins: Style.gap; bottom: parent.verticalCenter; bottomMargin: -Style.gap / 2 }
        horizontalAlignment: Text.AlignRight
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 20
        height: 1.5 * Style.textSize
        text: face.player.name
    }
    ShortText {
        anchors { right: name.right; left: name.left; top: name.bottom }
        horizontalAlignment: Text.AlignRight
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 20
        color: Style.faintText
        text: face.player.friendCode
        font.pixelSize: 30
    }
    Row {
        id: actions
        anchors { left: parent.left; leftMargin: Style.gap; verticalCenter: parent.verticalCenter }
        spacing: Style.gap
    }
}
