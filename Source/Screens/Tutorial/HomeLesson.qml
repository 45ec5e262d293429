import QtQuick
import Olvex.Screens
import Olvex.UI

// The newcomer's first look at home. The coach says what to do here, and points the way to the first match.
TutorialScenario {
    id: lesson

    name: "tutorial_scenario_home"
    anchors.fill: parent

    Item { id: aboveBattle; anchors { bottom: parent.bottom; bottomMargin: 880 } }
    Item { id: battle }

    stepLists: TutorialStepList {
        objectName: "Home"

        HighlightTutStep {}
        DialogueTutStep {
            setting { large: true; textId: "coach_home_welcome"; pose: DialogueSetting.Happy02; hideLargeOnClick: false }
        }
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
