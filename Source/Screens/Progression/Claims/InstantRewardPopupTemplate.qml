import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The watch rings, and what the time was worth pops up below it.
InstantRewardPopup {
    id: popup

    anchors.fill: parent
    rewards: income

    Rays {
        id: rays
        anchors.centerIn: watch
        width: 3 * watch.width
    }
    PopupWindow {
        id: panel
        openSound: Sounds.success
        hasCloseButton: false
        belowEconomyBar: true
        anchors.verticalCenterOffset: (Style.economyBarHeight + watch.height / 2) / 2
        height: content.height + watch.height / 2 + 2 * Style.margin

        Column {
            id: content
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.margin }
            width: parent.width - 2 * Style.margin
            spacing: Style.space

            TitleText { width: parent.width; text: popup.duration; font.pixelSize: 110 }
            BodyText {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                TextTranslator { textId: "msg_instant_reward" }
            }
            ResourceRewardRow { id: income; width: parent.width }
            TextButton {
                id: claim
                objectName: "ClaimButton"
                anchors.horizontalCenter: parent.horizontalCenter
                width: 0.7 * parent.width
                colors: Style.goldPlate
                onClicked: popup.Close()
                TextTranslator { textId: "lbl_claim" }
            }
        }
    }
    Drawing {
        id: watch
        anchors { horizontalCenter: panel.horizontalCenter; verticalCenter: panel.top }
        width: 320
        file: "Rewards/Instant"
    }
    Animator {
        AnimatorState {
            Move { target: watch; property: "scale"; start: 0.12; end: 0.4; easing.type: Easing.OutBack }
            Track {
                target: watch
                property: "rotation"
                TrackKey { at: 0; value: 0.0 }
                TrackKey { at: 0.4; value: 0.0 }
                TrackKey { at: 0.46; value: 12.0 }
                TrackKey { at: 0.54; value: -11.0 }
                TrackKey { at: 0.62; value: 9.0 }
                TrackKey { at: 0.7; value: -7.0 }
                TrackKey { at: 0.78; value: 4.0 }
                TrackKey { at: 0.88; value: 0.0 }
            }
            Move { target: rays; property: "scale"; start: 0.3; end: 0.7; easing.type: Easing.OutBack }
            Move { target: income; property: "scale"; start: 0.3; end: 0.55; easing.type: Easing.OutBack }
        }
    }
}
