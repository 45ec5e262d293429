import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

RedeemPopup {
    id: popup

    anchors.fill: parent
    stage: stage
    showTemplate: Component { RedeemStage {} }
    skipButton: skip
    skipCover: cover
    skipMessages: leap
    userTap: tap
    physicalMulti: pack
    physicalMultiAnimator: pack.motion

    SmoothEdges {}
    Shade {}
    Item { id: stage; anchors.fill: parent }
    RedeemedPack { id: pack; anchors.fill: parent; cards: popup.innerCards }

    // Above everything, as soon as the show is over.
    BaseButton {
        id: tap
        anchors.fill: parent
        pushScale: 1
        opacity: interactable ? 1 : 0
        ShortText {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.margin }
            TextTranslator { textId: "lbl_redeem_tap" }
        }
    }
    TextButton {
        id: skip
        anchors { left: parent.left; top: parent.top; margins: Style.space }
        height: 0.8 * Style.touchHeight
        TextTranslator { textId: "lbl_redeem_skip" }
    }
    WholeScreen {
        id: cover
        Rectangle { id: light; anchors.fill: parent }
        MessageCallback { id: leap }
        Animator {
            AnimatorState {
                Track {
                    target: light
                    property: "opacity"
                    TrackKey { value: 0.0 }
                    TrackKey { at: 0.1; value: 1.0 }
                    TrackKey { at: 0.16; value: 1.0 }
                    TrackKey { at: 0.4; value: 0.0; easing.type: Easing.OutQuad }
                }
                ClipEvent { at: 0.1; onReached: leap.TriggerMessage("SkipMid") }
                ClipEvent { at: 0.4; onReached: leap.TriggerMessage("SkipEnd") }
            }
        }
    }
}
