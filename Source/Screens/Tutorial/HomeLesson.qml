import QtQuick
import Olvex.Screens
import Olvex.UI

// The player's own home. The club gets its captain, and the coach points the way to the first real match.
TutorialScenario {
    id: lesson

    name: "tutorial_scenario_home"
    anchors.fill: parent

    Item { id: aboveBattle; anchors { bottom: parent.bottom; bottomMargin: 880 } }
    Item { id: battle }

    stepLists: TutorialStepList {
        objectName: "Home"

        // For the first visit. Home rests, so nobody sees that this takes a moment, if nothing else is made meanwhile.
        BlockAllInteractionTutStep {}
        PreloadDeckBuilderMenuTutStep { delayAfter: 0.1 }
        BlockAllInteractionTutStep { block: false }
        OpenNewUserPopupMenuTutStep { stepName: "Name"; checkpoint: true }
        HighlightTutStep {}
        BlockAllInteractionTutStep { block: false }
        DialogueTutStep {
            setting { large: true; textId: "coach_home_play"; pose: DialogueSetting.Teaching }
        }
        ClearHighlightTutStep {}
        // Whoever taps fast shall see this, too.
        BlockAllInteractionTutStep { delayAfter: 0.2 }
        HighlightTutStep {
            setting {
                fitItems: FitItem { rect: battle; elementType: FindElementArgs.HomeBattleButton }
                unmasks: [battle]
                hitAreaUnmaskIndex: 0
                outlineItems: OutlineItem { target: battle; color: Style.gold }
            }
        }
        DialogueTutStep {
            setting { textId: "coach_home_battle"; pose: DialogueSetting.Happy01; target: aboveBattle }
        }
        InteractionGuideTutStep {
            delayAfter: 0.5
            setting.target { elementType: FindElementArgs.HomeBattleButton }
        }
        BlockAllInteractionTutStep { block: false }
        WaitForClickTutStep { stepName: "End"; sendAnalytics: true }
    }
}
