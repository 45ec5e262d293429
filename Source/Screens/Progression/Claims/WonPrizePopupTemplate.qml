import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The winner's name on a ribbon, under what was won.
WonPrizePopup {
    id: popup

    anchors.fill: parent
    mustBeRead: true

    Particles {
        anchors { fill: parent; topMargin: Style.economyBarHeight }
        colors: [Style.gold, Style.goldLight, Style.green]
        count: 40
        size: 18
        rise: -160
        spin: 0.5
    }
    PopupColumn {
        openSound: Sounds.success
        hasCloseButton: false
        belowEconomyBar: true

        TitleText { width: parent.width; font.pixelSize: 110; TextTranslator { textId: "title_won_prize" } }
        Item {
            width: parent.width
            height: 320
            Rays { id: rays; anchors.centerIn: parent; width: 620 }
            Drawing { id: cup; anchors.centerIn: parent; width: 300; file: "Economy/Trophy" }
        }
        TitleText { width: parent.width; color: Style.text; text: popup.prize }
        Ribbon {
            width: parent.width
            height: name.height + Style.space
            TitleText {
                id: name
                anchors.centerIn: parent
                width: parent.width - 2 * Style.space
                text: popup.realName
                font.pixelSize: Style.buttonSize
            }
        }
        BodyText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            visible: popup.hasDescription
            text: popup.description
        }
        TextButton {
            objectName: "ContinueButton"
            anchors.horizontalCenter: parent.horizontalCenter
            width: 0.7 * parent.width
            colors: Style.goldPlate
            onClicked: popup.Close()
            TextTranslator { textId: "lbl_ok" }
        }
    }
    Animator {
        AnimatorState {
            Move { target: cup; property: "scale"; start: 0.2; end: 0.55; easing.type: Easing.OutBack }
            Move { target: rays; property: "scale"; start: 0.4; end: 0.75; easing.type: Easing.OutBack }
        }
    }
}
