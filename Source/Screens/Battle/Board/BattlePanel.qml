import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Names, score, round, energy, decks, and the player's one golden button.
BattleDisplays {
    id: displays

    self: ownNumbers
    opponent: opponentNumbers
    surrenderButton: surrender
    endTurnButton: endTurn
    captureButton: capture
    endTurnText: endTurn.label
    controls: controls
    round: round
    roundChip: roundChip
    timer: timer
    disconnection: disconnection
    cameraFlash: flashes
    playerHandPosReference: ownHandPlace
    opponentHandPosReference: opponentHandPlace
    playerDrawCardStartPos: deckPlace

    // Between the score and the pitch, where nothing else stands.
    readonly property real noticeY: 268
    // True from a shot at goal until the end of the celebration: the cameras flash.
    readonly property bool isShooting: flashes.visible

    component Chip: DisplayChip { radius: Style.radius }
    component Goals: Rectangle {
        id: goals

        property PlayerDisplay of
        readonly property int score: of.score

        onScoreChanged: change.Play("Jump")
        width: 102
        height: 92
        radius: 28
        border { width: Style.hairline; color: Style.text }
        TitleText {
            anchors.centerIn: parent
            text: goals.score
            color: Style.text
            font.pixelSize: 70
        }
        Animator {
            id: change
            AnimatorState { name: "Rest" }
            AnimatorState {
                name: "Jump"
                next: "Rest"
                Move { target: goals; property: "scale"; from: 2; end: 0.6; easing.type: Easing.OutBack }
            }
        }
    }
    // The golden edge marks the player whose turn it is.
    component Player: Chip {
        id: player

        property PlayerDisplay of
        property bool mirrored: false
        property bool hasTurn: false

        x: mirrored ? parent.width - width - Style.space : Style.space
        y: Style.gap
        width: 314
        height: 134
        border { width: (hasTurn ? 2 : 1) * Style.hairline; color: hasTurn ? Style.gold : Style.panelEdge }

        TitleText {
            x: Style.space
            y: 2
            width: parent.width - 2 * x
            height: 69
            horizontalAlignment: player.mirrored ? Text.AlignRight : Text.AlignLeft
            wrapMode: Text.NoWrap
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 24
            text: player.of.playerName
            color: Style.text
            font.pixelSize: Style.textSize
        }
        Row {
            x: player.mirrored ? parent.width - width - Style.space : Style.space
            y: 75
            height: 54
            layoutDirection: player.mirrored ? Qt.RightToLeft : Qt.LeftToRight
            spacing: 10
            Drawing {
                anchors.verticalCenter: parent.verticalCenter
                file: displays.isDraft ? "Battle/Draft" : "Economy/Trophy"
                width: 44
            }
            TitleText {
                anchors.verticalCenter: parent.verticalCenter
                text: player.of.trophy
                font.pixelSize: Style.smallSize
            }
            Repeater {
                model: player.of.yellowCards
                Rectangle {
                    y: 7
                    width: 28
                    height: 40
                    radius: 5
                    rotation: 8
                    color: "#ffd93b"
                    border { width: 3; color: Style.night }
                }
            }
        }
    }

    // Why the battle doesn't go on.
    component StatusChip: DisplayChip {
        property alias textId: translator.textId

        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: displays.noticeY }
        width: words.implicitWidth + 2 * Style.margin
        ShortText {
            id: words
            anchors.centerIn: parent
            TextTranslator { id: translator }
        }
    }

    // Where the hands are, and the deck from which cards come.
    Item { id: ownHandPlace; x: parent.width / 2; y: 0.8667 * parent.height }
    // Where the phone's camera covers the top of the screen, the cards hang lower, by 80 at most.
    Item {
        id: opponentHandPlace
        x: parent.width / 2
        y: 0.0056 * parent.height + Math.min(80, Style.screen.height - parent.height)
    }
    Item {
        id: deckPlace
        x: ownNumbers.x + Style.space
        y: ownNumbers.y + 110
        width: 60
        height: 84
    }

    Player { of: ownNumbers; hasTurn: displays.turn === BattleDisplays.OwnTurn }
    Player { of: opponentNumbers; hasTurn: displays.turn === BattleDisplays.OpponentTurn; mirrored: true }

    Row {
        x: Style.space
        y: 160
        layoutDirection: Qt.LeftToRight
        spacing: Style.gap
        Goals { of: ownNumbers; color: Style.bluePlate.bottom }
        Goals { of: opponentNumbers; color: Style.redPlate.lip }
    }
    Chip {
        id: roundChip
        x: parent.width - width - Style.space
        y: 160
        width: 220
        FractionText {
            id: round
            anchors.centerIn: parent
            color: Style.text
            font.pixelSize: 46
        }
    }

    PlayerNumbers {
        id: opponentNumbers
        isSpread: true
        y: 0.215 * parent.height
        width: parent.width
    }
    PlayerNumbers {
        id: ownNumbers
        y: 0.675 * parent.height
        width: parent.width
    }

    Item {
        id: controls
        objectName: "Controls"
        anchors.fill: parent

        TextButton {
            id: endTurn
            objectName: "EndTurn"
            x: parent.width - width - Style.space
            y: 0.675 * parent.height
            width: 316
            colors: Style.goldPlate
            TextTranslator { textId: displays.turn === BattleDisplays.OpponentTurn ? "lbl_opponent_turn" : "lbl_end_turn" }
        }
        Item {
            id: timer
            x: endTurn.x
            y: endTurn.y + endTurn.height + 14
            width: endTurn.width
            height: 34

            readonly property bool isUrgent: displays.turn === BattleDisplays.OwnTurn && displays.timeShare < 0.25

            Rectangle {
                anchors.fill: parent
                radius: height / 2
                color: Style.well
                border { width: Style.hairline; color: Style.panelEdge }
            }
            Rectangle {
                x: 6
                y: 6
                // In steps: each new width draws the whole screen.
                width: Math.max(height, 2 * Math.round(displays.timeShare * (parent.width - 12) / 2))
                height: parent.height - 12
                radius: height / 2
                color: displays.turn === BattleDisplays.OwnTurn && !timer.isUrgent ? Style.bluePlate.top : Style.redPlate.top
            }
        }
        // Outside `timer`, which is hidden during each animation: the sounds would play again after it.
        Item { visible: displays.turn === BattleDisplays.OwnTurn; PlaySoundOnActivate { sound: Sounds.turn } }
        Item { visible: timer.isUrgent; PlaySoundOnActivate { sound: Sounds.clock } }
        IconButton {
            id: surrender
            // Larger than it looks: thumbs need that much.
            x: parent.width - width - 220 - Style.space - 12
            y: 158
            width: 100
            height: 100
            plate { width: 92; height: 96 }
            file: "Battle/Flag"
            colors: displays.isSurrendering ? Style.redPlate : Style.bluePlate
            plate.look: displays.isSurrendering ? BaseButton.Pressed : look
            drawing.width: 56

            // The flag waves until the battle is over.
            Item {
                visible: displays.isSurrendering
                onVisibleChanged: surrender.drawing.rotation = 0
                Animator {
                    AnimatorState {
                        loops: true
                        Track {
                            target: surrender.drawing
                            property: "rotation"
                            TrackKey { value: 0.0 }
                            TrackKey { at: 0.2; value: 14.0; easing.type: Easing.OutSine }
                            TrackKey { at: 0.6; value: -14.0; easing.type: Easing.InOutSine }
                            TrackKey { at: 0.8; value: 0.0; easing.type: Easing.InSine }
                        }
                    }
                }
            }
        }
        IconButton {
            id: capture
            visible: false
            x: surrender.x - width - Style.gap
            y: surrender.y
            width: surrender.width
            height: surrender.height
            plate { width: surrender.plate.width; height: surrender.plate.height }
            file: "Scan"
            drawing.width: 56
        }
    }

    GoalFlashes {
        id: flashes
        anchors.fill: parent
        visible: false
    }
    StatusChip {
        id: disconnection
        visible: false
        color: Style.redPlate.lip
        border.color: Style.danger
        textId: "lbl_battle_disconnected"
    }
    // Usually the first turn begins before this appears.
    StatusChip {
        id: waiting
        objectName: "Waiting"
        visible: displays.turn === BattleDisplays.BeforeFirstTurn && !disconnection.visible
        textId: "lbl_waiting_for_opponent"
        Animator {
            AnimatorState {
                Move { target: waiting; property: "opacity"; start: 3; end: 3.3 }
            }
        }
    }
}
