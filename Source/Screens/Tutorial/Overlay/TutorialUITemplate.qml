import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// All that the coach uses, from behind to the front.
TutorialUI {
    id: overlay

    anchors.fill: parent
    highlighter: highlighter
    dialogue: dialogue
    interactionGuide: guide
    skipButton: skip
    skipButtonDialogue: skipQuestion
    skipOfferDialogue: skipOffer
    skipOfferMessageText: skipOffer.message
    interactionBlock: block
    groundSectionsAnimationTemplate: GroundSections {}
    slotLabelsTemplate: SlotLabels {}

    component Layer: Item { anchors.fill: parent }
    component ArrowHead: LineRenderer {
        lineWidth: 18
        points: [Qt.point(-42, 46), Qt.point(0, 0), Qt.point(42, 46)]
    }

    TutorialHighlighter {
        id: highlighter
        anchors.fill: parent
        dimmer: dimmer
        outlineRoot: outlines
        arrowRoot: arrows
        textRoot: texts
        decorRoot: decorations
        outlineTemplate: CanvasRectOutline { anchors.fill: parent; cornerRadius: Style.largeRadius; lineWidth: 14; segmentsPerCorner: 16 }
        arrowTemplate: CurvedArrow {
            anchors.fill: parent
            drawOnUpdate: true
            line: line
            arrowStart: tail
            arrowEnd: tip
            LineRenderer { id: line; anchors.fill: parent; lineWidth: 18 }
            ArrowHead { id: tail }
            ArrowHead { id: tip }
        }
        textTemplate: RtlText {
            property bool hasHalo: true
            style: hasHalo ? Text.Outline : Text.Normal
            styleColor: Style.night
        }

        WholeScreen {
            TutorialDimmer {
                id: dimmer
                anchors.fill: parent
                color: Style.shade
                radius: Style.largeRadius
                ShadeLift {}
            }
        }
        Layer { id: outlines }
        Layer { id: arrows }
        Layer { id: texts }
        Layer { id: decorations }
    }
    TutorialDialogue {
        id: dialogue
        anchors.fill: parent
        foot: Style.margin
        large: large
        small: small
        poseStates: [large.coach.head, large.coach.arms, small.coach.head, small.coach.arms]

        CoachBox { id: large; dialogue: dialogue }
        CoachBox { id: small; dialogue: dialogue; coachWidth: 340; textSize: 46 }
    }
    TutorialInteractionGuide {
        id: guide
        anchors.fill: parent
        handRoot: hand
        handAnimator: hand.animator
        // Half the width of a card that the player holds.
        hitExtent: 110

        GuideHand { id: hand }
    }
    WholeScreen {
        id: block
        PointerItem { anchors.fill: parent }
    }
    TextButton {
        id: skip
        anchors { left: parent.left; top: parent.top; margins: Style.space }
        height: 0.8 * Style.touchHeight
        TextTranslator { textId: "lbl_tutorial_skip" }
    }
    TutorialQuestion {
        id: skipQuestion
        titleId: "title_tutorial_skip"
        onAnswered: yes => overlay.OnSkipButtonResult(yes)
        message.data: TextTranslator { textId: "msg_tutorial_skip" }
    }
    TutorialQuestion {
        id: skipOffer
        titleId: "title_tutorial_skip_offer"
        onAnswered: yes => overlay.OnSkipOfferResult(yes)
    }
}
