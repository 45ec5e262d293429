import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

CardSetOpeningPopup {
    id: opening

    anchors.fill: parent
    mustBeRead: true
    openingAnimationRoot: opened
    packAnimator: stage.motion
    waitingSign: waiting
    responseWaitingAnimator: patience
    nextCardButton: next
    skipButton: skip
    revealingCard: stage.ordinaryCard
    revealingCardLast: stage.greatCard
    collectionViewRoot: collection
    collectionAnimator: collectionMotion
    collectionView: cards
    collectionSeparator: separator
    refundGold: gold
    refundToken: token
    continueButton: done

    Animator { AnimatorState { Move { target: opening; property: "opacity"; end: 0.15 } } }
    // The stadium stays when the pack has gone.
    WholeScreen {
        transform: Translate { x: stage.shock.x; y: stage.shock.y }
        PointerItem { anchors.fill: parent }
        StadiumBackdrop {
            anchors { fill: parent; margins: -40 }
            // Half transparent, the night in front of it would let it shine through.
            visible: opening.opacity === 1
            horizon: (0.6 + 0.26 * (collection.visible ? 1 : stage.tilt)) * height
        }
        Rectangle {
            anchors { fill: parent; margins: -40 }
            color: Style.night
            opacity: collection.visible ? 0.65 : 0.95 - (0.5 - 0.2 * stage.tilt) * stage.lamps
        }
    }

    PackStage {
        id: stage
        anchors.fill: parent
        pack: opening.pack
        nextRarity: opening.nextRarity
        isOver: collection.visible
        onPackFalls: opening.PlayOpeningSound()
    }
    WholeScreen {
        // Falls when the player leaves, and lifts from what comes next. The pack may still be fading.
        Rectangle {
            id: night
            anchors.fill: parent
            color: Style.night
            opacity: 0
            ShadeLift {}
        }
    }
    Item {
        id: opened
        anchors.fill: parent

        // A tap anywhere leads to the next card.
        BaseButton {
            id: next
            anchors.fill: parent
            pushScale: 1
        }
        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
            width: hint.implicitWidth + 2 * Style.space
            height: 80
            radius: height / 2
            color: Style.shadow
            opacity: next.interactable ? 1 : 0
            ShortText {
                id: hint
                anchors.centerIn: parent
                TextTranslator { textId: opening.isLastCard ? "lbl_pack_all" : "lbl_pack_next" }
            }
        }
        TextButton {
            id: skip
            anchors { left: parent.left; top: parent.top; margins: Style.space }
            height: 0.8 * Style.touchHeight
            TextTranslator { textId: "lbl_pack_skip" }
        }
        // In the light above the pack
        Item {
            id: waiting
            anchors { fill: parent; bottomMargin: 0.24 * parent.height }
            WaitingBall {}
            Animator {
                id: patience
                AnimatorState {}
                AnimatorState {
                    name: "TTC_Outro"
                    Move { target: waiting; property: "opacity"; from: 1; to: 0; end: 0.25 }
                }
            }
        }
    }

    Item {
        id: collection
        anchors.fill: parent

        TitleText {
            id: title
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.margin }
            TextTranslator { textId: "lbl_pack_cards" }
        }
        DigitalCardCollectionView {
            id: cards
            x: Style.space
            width: parent.width - 2 * x
            anchors { top: title.bottom; topMargin: Style.space; bottom: gains.top; bottomMargin: Style.space }
            itemContent: grid
            // They appear one after the other.
            itemTemplate: Component {
                CardCell {
                    id: cell
                    litFigure: true
                    property real delay: 0
                    Component.onCompleted: delay = 0.05 * grid.children.length
                    Animator {
                        AnimatorState {
                            Move { target: cell; property: "scale"; start: cell.delay; end: start + 0.25; easing.type: Easing.OutBack }
                        }
                    }
                }
            }

            ScrollView {
                anchors.fill: parent
                horizontal: false
                clip: true
                Item {
                    width: cards.width
                    // Fills the list but for one unit, so that a few cards stand in the middle without the separator.
                    height: Math.max(grid.height * grid.scale, cards.height - 1)
                    // Up to four cards are as large as they can be.
                    Grid {
                        id: grid
                        x: (parent.width - width * scale) / 2
                        y: (parent.height - height * scale) / 2
                        columns: opening.cardCount > 4 ? 4 : 2
                        padding: 14
                        spacing: 24
                        layoutDirection: Qt.RightToLeft
                        transformOrigin: Item.TopLeft
                        scale: Math.min(cards.width / (columns * 300 + (columns - 1) * spacing + 2 * padding),
                                        columns > 2 ? 1 : 0.99 * cards.height / height)
                    }
                }
            }
        }
        Rectangle {
            id: separator
            anchors { top: cards.bottom; horizontalCenter: parent.horizontalCenter }
            width: cards.width
            height: Style.hairline
            color: Style.panelEdge
        }
        Row {
            id: gains
            anchors { horizontalCenter: parent.horizontalCenter; bottom: done.top; bottomMargin: Style.space }
            layoutDirection: Qt.RightToLeft
            spacing: Style.space

            SimpleReward { id: gold }
            SimpleReward { id: token }
            Rectangle {
                width: gold.implicitWidth
                height: gold.implicitHeight
                visible: opening.experience > 0
                radius: Style.radius
                color: Style.well
                border { width: 2 * Style.hairline; color: Style.green }
                Column {
                    anchors.centerIn: parent
                    spacing: 2 * Style.hairline
                    Drawing { anchors.horizontalCenter: parent.horizontalCenter; width: Style.iconSize; file: "Economy/Level" }
                    TitleText { anchors.horizontalCenter: parent.horizontalCenter; text: "+" + opening.experience; color: Style.text; font.pixelSize: Style.textSize }
                    ShortText { anchors.horizontalCenter: parent.horizontalCenter; color: Style.quietText; font.pixelSize: Style.smallSize; TextTranslator { textId: "lbl_experience" } }
                }
            }
        }
        TextButton {
            id: done
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.margin }
            width: 0.6 * parent.width
            colors: Style.goldPlate
            TextTranslator { textId: "lbl_continue" }
        }
        Animator {
            id: collectionMotion
            AnimatorState {}
            AnimatorState {
                name: "Open"
                trigger: "Open"
                Move { target: collection; property: "opacity"; end: 0.25 }
                Move { target: stage; property: "end"; end: 0.3 }
                Move { target: title; property: "scale"; from: 0.4; end: 0.4; easing.type: Easing.OutBack }
            }
            AnimatorState {
                name: "Close"
                trigger: "Close"
                Move { target: collection; property: "opacity"; from: 1; to: 0; end: 0.2 }
                Move { target: night; property: "opacity"; end: 0.15 }
            }
        }
    }
}
