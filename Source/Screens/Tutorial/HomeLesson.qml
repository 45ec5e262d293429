import QtQuick
import Olvex.Screens
import Olvex.UI

// Plays on the real home screen, with the player's own account. The player chooses a name and an avatar, and
// the coach points at the button of the first real match.
TutorialScenario {
    id: lesson

    name: "tutorial_scenario_home"
    anchors.fill: parent

    Item { id: aboveBattle; anchors { bottom: parent.bottom; bottomMargin: 880 } }
    Item { id: battle }

    stepLists: TutorialStepList {
        objectName: "Home"

        // Loads the deck builder before the player's first visit. This stops the game for a moment, which isn't
        // noticed here, because nothing moves on the home screen. Input is blocked, so that no other screen
        // loads at the same time.
        BlockAllInteractionTutStep {}
        PreloadDeckBuilderMenuTutStep { delayAfter: 0.1 }
        BlockAllInteractionTutStep { block: false }
        OpenNewUserPopupMenuTutStep { stepName: "Name"; checkpoint: true }
        HighlightTutStep {}
        BlockAllInteractionTutStep { block: false }
        DialogueTutStep {
            setting { large: true; textId: "coach_home_play"; pose: DialogueSetting.Teaching }
        }
        // Blocks taps for a moment, so that players who tap fast see the next hint, too.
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
        WaitForMatchOrClickMenuTutStep { stepName: "End"; sendAnalytics: true }
    }
}
