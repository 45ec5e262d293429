import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The look of an event's tile: picture, name and time, and the player's score at the left.
Plate {
    id: face

    property var tile
    property string picture
    property real pictureWidth: 190
    property real scoreWidth: 190
    // The words beside an upcoming event's time.
    property string upcomingTextId: "draft_timer_label_pre_start"
    readonly property alias statePages: stages
    readonly property alias timer: timer
    // The hourglass's rotation in degrees.
    property real turn: 0

    // Small letters need a dark background.
    component Chip: Rectangle {
        default property alias content: row.data
        anchors.right: parent.right
        transformOrigin: Item.Right
        scale: Math.min(1, stages.width / width)
        width: row.width + 2 * Style.gap
        height: stages.height
        radius: height / 2
        color: Qt.alpha(Style.well, 0.55)
        Row {
            id: row
            anchors.centerIn: parent
            height: parent.height
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap / 2
        }
    }
    component Countdown: Chip {
        id: countdown
        property string textId
        Drawing { anchors.verticalCenter: parent.verticalCenter; width: 48; file: "Cards/gn-Time"; rotation: face.turn }
        Label { visible: text !== ""; TextTranslator { textId: countdown.textId } }
        Label { verticalAlignment: countdown.textId ? Text.AlignTop : Text.AlignVCenter; text: face.tile.time; color: Style.goldLight }
    }
    component Words: Chip {
        id: words
        property string textId
        Label { color: Style.goldLight; TextTranslator { textId: words.textId } }
    }
    component Label: ShortText {
        anchors.verticalCenter: parent.verticalCenter
        font.pixelSize: Style.smallSize
    }

    radius: Style.largeRadius
    look: tile.look

    Rays {
        anchors.centerIn: cup
        width: 1.5 * cup.width
        opacity: 0.5
    }
    Drawing {
        id: cup
        anchors { right: parent.right; rightMargin: Style.margin; verticalCenter: parent.verticalCenter }
        width: face.pictureWidth
        file: face.picture
    }
    RtlText {
        id: name
        anchors { right: cup.left; rightMargin: Style.space; bottom: parent.verticalCenter }
        width: parent.width - cup.width - face.scoreWidth - 50 - 2 * Style.margin
        height: parent.height / 2 - Style.gap
        horizontalAlignment: Text.AlignRight
        verticalAlignment: Text.AlignBottom
        wrapMode: Text.Wrap
        lineHeight: 0.8
        fontSizeMode: Text.Fit
        minimumPixelSize: Style.smallSize / 2
        text: face.tile.title
        color: face.colors.text
        font { family: Style.titleFont; pixelSize: 68 }
    }
    PageSelector {
        id: stages
        anchors { right: name.right; top: parent.verticalCenter; topMargin: Style.gap }
        width: name.width
        height: 64

        Countdown { objectName: "Upcoming"; textId: face.upcomingTextId }
        Countdown { objectName: "Active" }
        Words { objectName: "Finished"; textId: "lbl_event_finished" }
        Words { objectName: "Result"; textId: "draft_home_notif_result" }
    }
    // Turns the hourglass upside down every few seconds.
    Animator {
        id: timer
        AnimatorState {
            name: "Timer_Active"
            loops: true
            Move {
                target: face; property: "turn"
                to: 180; start: 2.4; end: 3; easing.type: Easing.InOutCubic
            }
        }
    }
}
