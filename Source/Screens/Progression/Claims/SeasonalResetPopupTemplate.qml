import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A cup drops in and begins to shine. Below it is the number of trophies with which the player starts the season.
SeasonalResetPopup {
    id: popup

    anchors.fill: parent
    mustBeRead: true

    PopupColumn {
        openSound: Sounds.kickOff
        hasCloseButton: false
        belowEconomyBar: true

        TitleText { width: parent.width; font.pixelSize: 110; TextTranslator { textId: "title_new_season" } }
        Item {
            width: parent.width
            height: 560

            Rays {
                id: rays
                anchors { centerIn: cup }
                width: 760
            }
            Drawing {
                id: cup
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top }
                width: 360
                transformOrigin: Item.Bottom
                file: "Economy/Trophy"
            }
            TitleText {
                id: count
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                text: popup.newTrophy
                color: Style.text
                font.pixelSize: 150
            }
        }
        BodyText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            TextTranslator { textId: "msg_new_season" }
        }
        TextButton {
            objectName: "ContinueButton"
            anchors.horizontalCenter: parent.horizontalCenter
            width: 0.7 * parent.width
            colors: Style.goldPlate
            onClicked: popup.Close()
            TextTranslator { textId: "lbl_new_user_confirm" }
        }
    }
    Animator {
        AnimatorState {
            Track { target: cup; property: "scale"; TrackKey { at: 0; value: 0.0 } TrackKey { at: 0.2; value: 0.0 } TrackKey { at: 0.21; value: 2.2 } TrackKey { at: 0.42; value: 1.0; easing.type: Easing.InQuad } }
            Move { target: cup; property: "opacity"; start: 0.2; end: 0.35 }
            Move { target: rays; property: "scale"; start: 0.4; end: 0.7; easing.type: Easing.OutBack }
            Move { target: count; property: "scale"; start: 0.45; end: 0.75; easing.type: Easing.OutBack }
        }
    }
}
