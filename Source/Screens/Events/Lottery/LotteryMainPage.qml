import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A lottery that isn't over: what is to be won, how long it still runs, and the player's chances.
Item {
    id: page

    property var menu
    property alias stage: stage
    property alias actions: actions
    property alias chanceGroup: chanceGroup
    property alias chances: chances
    // The draw is near.
    readonly property bool hurries: menu.secondsLeft > 0 && menu.secondsLeft <= 10

    component Action: TextButton {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        width: parent.width - 2 * (Style.touchHeight + Style.gap)
        height: Style.touchHeight
        colors: Style.goldPlate
    }
    component Stage: Item { width: stage.width; height: stage.height }

    // A picture of the prize, with a text below it.
    component Poster: Stage {
        property alias text: words.text
        LotteryPoster { id: banner; objectName: "Banner"; width: parent.width; menu: page.menu }
        BodyText {
            id: words
            anchors { top: banner.bottom; topMargin: Style.space }
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
        }
    }

    PageSelector {
        id: stage
        anchors { left: parent.left; right: parent.right; top: parent.top }
        // The text has up to two lines.
        height: 0.5625 * width + Style.space + 2 * Style.textSize * Style.lineHeight

        Poster { objectName: "InTheQueue"; text: page.menu.waiting }
        Poster { objectName: "Active"; text: page.menu.summary }
        Stage {
            objectName: "Finished"
            visible: false
            LotteryDrum { anchors.horizontalCenter: parent.horizontalCenter }
            BodyText {
                anchors.bottom: parent.bottom
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                TextTranslator { textId: "lbl_lottery_drawing" }
            }
        }
    }
    Item {
        id: clock
        anchors { left: parent.left; right: parent.right; top: stage.bottom; bottom: chanceGroup.currentPage === 0 ? actions.top : chanceGroup.top }
        visible: page.menu.showsTime
        Ribbon {
            anchors.centerIn: parent
            width: parent.width
            height: Math.min(200, parent.height - Style.gap)
        }
        RunningTime {
            anchors.centerIn: parent
            scale: Math.min(1, parent.width / width)
            text: page.menu.time
            color: page.hurries ? Style.danger : Style.text
            pixelSize: 112
        }
    }
    // The clock pulses in the last seconds.
    Animator {
        AnimatorState { when: !page.hurries }
        AnimatorState {
            when: page.hurries
            loops: true
            Track { target: clock; property: "scale"; TrackKey { value: 1.15 } TrackKey { at: 0.4; value: 1.0; easing.type: Easing.OutCubic } TrackKey { at: 1; value: 1.0 } }
        }
    }

    PageSelector {
        id: chanceGroup
        anchors { left: parent.left; right: parent.right; bottom: actions.top; bottomMargin: Style.space }
        height: 290

        Item {}
        Item {
            width: chanceGroup.width
            height: chanceGroup.height
            Panel { anchors.fill: parent; radius: Style.radius }
            LotteryChances {
                id: chances
                objectName: "Chances"
                anchors { fill: parent; margins: Style.space }
                gatherEffect: gather
                particleSource: page
                particleTarget: ticket
                chanceAnimator: leap

                ResourceGatherEffect { id: gather }
                Drawing { id: ticket; anchors { left: parent.left; top: parent.top; topMargin: -Style.space } width: 190; file: "Economy/Lottery" }
                RtlText {
                    id: number
                    objectName: "Chance"
                    anchors { left: ticket.right; leftMargin: Style.gap; verticalCenter: ticket.verticalCenter }
                    width: Math.min(implicitWidth, 220)
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: 30
                    text: chances.chance
                    color: Style.text
                    font { family: Style.titleFont; pixelSize: 130 }
                }
                RtlText {
                    id: ghost
                    anchors { left: number.right; leftMargin: Style.gap; verticalCenter: ticket.verticalCenter }
                    visible: chances.ghostChance !== ""
                    text: chances.ghostChance
                    color: Style.rare
                    font { family: Style.titleFont; pixelSize: 72 }
                }
                RtlText {
                    anchors { right: parent.right; left: ghost.visible ? ghost.right : number.right; leftMargin: Style.space; verticalCenter: ticket.verticalCenter }
                    height: ticket.height
                    horizontalAlignment: Text.AlignRight
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: Style.smallSize
                    text: chances.label
                    color: Style.gold
                    font { family: Style.titleFont; pixelSize: Style.buttonSize }
                }
                ProgressBar {
                    id: bar
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: Style.gap / 2 }
                    value: chances.progress
                    label: chances.progressText
                    labelSize: Style.textSize
                }
                Rectangle {
                    anchors { right: bar.right; top: bar.bottom; topMargin: Style.gap / 2 }
                    visible: chances.ghostChance !== ""
                    width: Math.max(height, chances.ghostProgress * bar.width)
                    height: Style.gap
                    radius: height / 2
                    color: Style.rare
                }
                Animator {
                    id: leap
                    AnimatorState { name: "Idle" }
                    AnimatorState { name: "NoChance"; Track { target: number; property: "opacity"; TrackKey { value: 0.6 } } }
                    AnimatorState {
                        name: "Increase"
                        trigger: "Increase"
                        next: "Idle"
                        Track { target: number; property: "scale"; TrackKey { value: 1.0 } TrackKey { at: 0.08; value: 1.5; easing.type: Easing.OutCubic } TrackKey { at: 0.4; value: 1.0; easing.type: Easing.OutBounce } }
                        Track { target: number; property: "opacity"; TrackKey { value: 1.0 } }
                    }
                }
            }
        }
    }

    PageSelector {
        id: actions
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: Style.touchHeight

        Item {}
        Stage {
            height: actions.height
            Action { objectName: "RedeemButton"; onClicked: page.menu.OpenRedeemMenu(); TextTranslator { textId: "lbl_lottery_redeem" } }
        }
        Stage {
            objectName: "LinkButton"
            height: actions.height
            Action { objectName: "Link"; onClicked: page.menu.OpenLinkFilimoPopup(); TextTranslator { textId: "lbl_lottery_link" } }
        }
        Stage {
            objectName: "RenewButton"
            height: actions.height
            Action { objectName: "Renew"; onClicked: page.menu.OpenFilimoURL(); TextTranslator { textId: "lbl_lottery_renew" } }
        }
        Stage {
            objectName: "RedeemMenuButton"
            height: actions.height
            Action { onClicked: page.menu.OpenRedeemMenu(); TextTranslator { textId: "lbl_lottery_redeem" } }
        }
        Stage {
            objectName: "ActiveSubWaiting"
            height: actions.height
            TitleText { anchors.centerIn: parent; color: Style.green; TextTranslator { textId: "lbl_lottery_ready" } }
        }
    }
    IconButton {
        objectName: "HistoryButton"
        anchors { right: parent.right; bottom: parent.bottom }
        file: "Economy/Trophy"
        drawing.width: 0.6 * width
        onClicked: page.menu.ShowHistory()
    }
}
