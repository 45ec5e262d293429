import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// How a player's place looks. The first three stand higher, and the player's own row stands out.
Item {
    id: face

    property var row
    property int resultSize: 56
    property real resultShare: 0.4
    readonly property int medal: ["First", "Second", "Third"].indexOf(row.look.replace("Self", ""))
    readonly property bool isSelf: row.look.endsWith("Self")
    readonly property color metal: medal < 0 ? Style.panelEdge : [Style.gold, Style.ice, Style.goldPlate.lip][medal]

    y: row.shift * height
    width: parent ? parent.width : 0
    height: (medal < 0 ? 116 : 150) + Style.gap

    Rectangle {
        id: board
        width: parent.width
        height: parent.height - Style.gap
        radius: Style.radius
        gradient: Gradient {
            GradientStop { position: 0; color: face.isSelf ? Style.bluePlate.top : face.medal < 0 ? Style.well : Style.panelTop }
            GradientStop { position: 1; color: face.isSelf ? Style.bluePlate.lip : face.medal < 0 ? Style.well : Style.panelBottom }
        }
        border { width: face.isSelf || face.medal >= 0 ? 2 * Style.hairline : 0; color: face.isSelf ? Style.goldLight : face.metal }
    }
    Item {
        id: place
        anchors { right: parent.right; rightMargin: Style.gap; verticalCenter: board.verticalCenter }
        width: 92
        height: 92

        Rectangle {
            anchors.fill: parent
            radius: width / 2
            visible: face.medal >= 0
            color: face.metal
        }
        RtlText {
            anchors.centerIn: parent
            text: face.row.rank + Math.round(face.row.shift)
            color: face.isSelf && face.medal < 0 ? Style.text : face.medal < 0 ? Style.quietText : face.medal === 2 ? Style.text : Style.night
            font { family: Style.titleFont; pixelSize: 52 }
        }
    }
    PictureSlot {
        id: avatar
        anchors { right: place.left; rightMargin: Style.gap; verticalCenter: board.verticalCenter }
        visible: !face.row.empty
        width: height
        height: board.height - 2 * Style.gap
        radius: height / 2
        address: face.row.avatar
        fallbackSource: face.row.unknownAvatar
    }
    // Nobody stands here yet.
    Rectangle {
        anchors { right: place.left; rightMargin: Style.gap; verticalCenter: board.verticalCenter }
        visible: face.row.empty
        width: 0.4 * parent.width
        height: 12
        radius: 6
        color: Style.panelEdge
        opacity: 0.3
    }
    RtlText {
        anchors { right: avatar.left; left: result.right; rightMargin: Style.gap; leftMargin: Style.gap; verticalCenter: board.verticalCenter }
        height: board.height
        visible: !face.row.empty
        horizontalAlignment: Text.AlignRight
        verticalAlignment: Text.AlignVCenter
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 22
        text: face.row.name
        color: Style.text
        font { family: Style.textFont; pixelSize: Style.textSize }
    }
    RtlText {
        id: result
        anchors { left: parent.left; leftMargin: Style.space; verticalCenter: board.verticalCenter }
        width: Math.min(implicitWidth, face.resultShare * face.width)
        height: board.height - Style.gap
        verticalAlignment: Text.AlignVCenter
        visible: !face.row.empty
        wrapMode: Text.Wrap
        fontSizeMode: Text.Fit
        minimumPixelSize: 30
        elide: Text.ElideRight
        lineHeight: 0.72
        text: face.row.result
        color: face.isSelf || face.medal === 0 ? Style.goldLight : Style.text
        font { family: Style.titleFont; pixelSize: face.resultSize }
    }
}
