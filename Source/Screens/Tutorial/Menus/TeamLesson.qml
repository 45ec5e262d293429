import QtQuick
import Olvex.Screens
import Olvex.UI

// Follows the first match: the player wins the scorer in a pack, and gives him a place in the team. All of it
// happens to a copy of the account. The real one has owned these cards from the start.
TutorialScenario {
    id: lesson

    readonly property int scorer: CardId(80)
    readonly property int defender: CardId(83)
    readonly property string placeOfScorer: "Pages/Library/Cards/Grid/Items/" + scorer

    name: "tutorial_scenario_deck"
    anchors.fill: parent

    Item { id: purse; width: parent.width; height: Style.economyBarHeight }
    Item { id: tab }
    // Larger than what they are laid over, so that outlines and the round corners of holes keep some distance.
    Item { id: placeOfPack; Item { id: pack; anchors { fill: parent; margins: -12 } } }
    Item { id: placeOfPrice; Item { id: price; anchors { fill: parent; margins: -12 } } }
    Item { id: placeOfCard; Item { id: card; anchors { fill: parent; margins: -7 } } }
    // Where the coach stands: over the pack, where gold comes out of his hands, over the hand that points at a tab, and
    // above or below what he shows in the deck builder.
    Item { id: abovePack; x: 330; anchors { bottom: parent.bottom; bottomMargin: 1290 } }
    Item { id: aboveTabs; anchors { bottom: parent.bottom; bottomMargin: 740 } }
    Item { id: aboveDeck; y: 490 }
    Item { id: belowCards; y: 1110 }

    initializationSteps: TutorialStepList {
        // The first team, without the two cards that the pack will bring. The deck has places left for these.
        InitStateMenuTutStep {
            cardsToInDeck: [73, 74, 75, 76, 77, 78, 79, 82, 84, 85, 86, 87, 90, 91, 92, 93, 94, 95].map((card, i) => [lesson.CardId(card), i < lesson.deckSize - 2])
        }
        SetIdleRewardAmountsMenuTutStep { ticks: 240 }
        OpenHomeMenuTutStep {}
        SetupMenuForTutorialMenuTutStep { beginner: true }
    }
    stepLists: [
        TutorialStepList {
            objectName: "Pack"

            // This stops the game for a moment, which isn't noticed here: nothing moves on the home screen.
            PreloadDeckBuilderMenuTutStep {}
            HighlightTutStep {
                setting {
                    fitItems: FitItem { rect: placeOfPack; elementType: FindElementArgs.HomeCardPack }
                    unmasks: [purse, pack]
                }
            }
            DialogueTutStep {
                setting { large: true; textId: "coach_team_present"; pose: DialogueSetting.Happy02; target: abovePack; hideLargeOnClick: false }
            }
            ChangeResourcesTutStep { walletChanges: ({ Gold: 500 }); changeSource: abovePack; delayAfter: 1.5 }
            HighlightTutStep {
                setting {
                    fitItems: FitItem { rect: placeOfPack; elementType: FindElementArgs.HomeCardPack }
                    // In the same order as before. Otherwise the two holes would change places.
                    unmasks: [purse, pack]
                    hitAreaUnmaskIndex: 1
                    outlineItems: OutlineItem { target: pack; color: Style.gold }
                }
            }
            DialogueTutStep {
                setting { textId: "coach_team_pack"; pose: DialogueSetting.Teaching; target: abovePack }
            }
            InteractionGuideTutStep { setting.target { elementType: FindElementArgs.HomeCardPack } }
            WaitForHomeCardPackClickTutStep {}
            HideInteractionGuideTutStep {}
            HideDialogueTutStep {}

            BlockAllInteractionTutStep {}
            // The window opens in the coach's dark, where its price lights up. Otherwise home would flash up.
            HighlightTutStep { delayAfter: 0.15 }
            OpenCardPackPurchaseMenuTutStep { ownedCards: 0; totalCards: 2; delayAfter: 0.4 }
            HighlightTutStep {
                setting {
                    fitItems: FitItem { rect: placeOfPrice; elementType: FindElementArgs.CardPackPurchaseButton }
                    unmasks: [price, purse]
                    hitAreaUnmaskIndex: 0
                }
            }
            BlockAllInteractionTutStep { block: false }
            InteractionGuideTutStep { setting.target { elementType: FindElementArgs.CardPackPurchaseButton } }
            WaitForCardPackPurchaseClaimTutStep { closeOnClick: true }
            HideInteractionGuideTutStep {}
            // The player sees the payment before the opening pack covers the screen.
            ChangeResourcesTutStep { walletChanges: ({ Gold: 500 }); walletPayment: true; delayAfter: 0.6 }
            OpenCardPackClaimResultTutStep { cards: [lesson.defender, lesson.scorer]; disableSkipButton: true }
            // The coach waits until home comes out of the pack's night, too.
            AddCardsToLibraryMenuTutStep { cardIds: [lesson.defender, lesson.scorer]; stepName: "Pack"; sendAnalytics: true; delayAfter: 0.15 }
        },
        TutorialStepList {
            objectName: "Deck"

            // Before the player's tap, so that the deck builder draws the team only once. The scorer completes it there.
            AddCardToDeckMenuTutStep { cardId: lesson.defender }
            HighlightTutStep {
                setting {
                    fitItems: FitItem { rect: tab; elementType: FindElementArgs.NavButton; navButtonIndex: 1 }
                    unmasks: tab
                    hitAreaUnmaskIndex: 0
                    outlineItems: OutlineItem { target: tab; color: Style.gold }
                }
            }
            BlockAllInteractionTutStep { block: false }
            DialogueTutStep {
                setting { textId: "coach_team_deck"; pose: DialogueSetting.Happy01; target: aboveTabs }
            }
            InteractionGuideTutStep { setting.target { elementType: FindElementArgs.NavButton; navButtonIndex: 1 } }
            WaitForButtonClickMenuTutStep { type: WaitForButtonClickMenuTutStep.NavButton; navType: WaitForButtonClickMenuTutStep.Deck }
            BlockAllInteractionTutStep {}
            HideInteractionGuideTutStep {}
            HideDialogueTutStep {}
            ClearHighlightTutStep {}

            OpenDeckBuilderMenuTutStep { disableScroll: true }
            HighlightTutStep {
                setting {
                    fitItems: FitItem { rect: placeOfCard; elementType: FindElementArgs.HierarchyPath; transformPath: lesson.placeOfScorer }
                    unmasks: card
                    hitAreaUnmaskIndex: 0
                    outlineItems: OutlineItem { target: card; color: Style.gold }
                }
            }
            BlockAllInteractionTutStep { block: false }
            DialogueTutStep {
                setting { textId: "coach_team_scorer"; pose: DialogueSetting.Teaching; target: belowCards }
            }
            InteractionGuideTutStep {
                setting.target { elementType: FindElementArgs.HierarchyPath; transformPath: lesson.placeOfScorer }
            }
            WaitForDeckCardClickMenuTutStep { cardId: lesson.scorer }
            HideInteractionGuideTutStep {}
            HideDialogueTutStep {}
            ClearHighlightTutStep {}

            OpenCardInspectMenuTutStep { cardId: lesson.scorer }
            WaitForCardInspectAcceptMenuTutStep {}
            BlockAllInteractionTutStep {}
            CloseCardInspectMenuTutStep {}
            AddCardToDeckMenuTutStep { cardId: lesson.scorer; delayAfter: 0.6; stepName: "Deck"; sendAnalytics: true }
        },
        TutorialStepList {
            objectName: "Home"

            HighlightDeckCardMenuTutStep { cardId: lesson.scorer; highlight: true; delayAfter: 0.6 }
            HighlightTutStep {
                setting {
                    fitItems: FitItem { rect: placeOfCard; elementType: FindElementArgs.MenuDeckCard; deckCardId: lesson.scorer }
                    unmasks: card
                }
            }
            BlockAllInteractionTutStep { block: false }
            DialogueTutStep {
                setting { large: true; textId: "coach_team_complete"; pose: DialogueSetting.Happy02; target: aboveDeck }
            }
            // The lesson on the home screen follows without a break.
            SeamlessStartPostTutorialTutStep {}
            HighlightTutStep {
                setting {
                    fitItems: FitItem { rect: tab; elementType: FindElementArgs.NavButton; navButtonIndex: 2 }
                    unmasks: tab
                    hitAreaUnmaskIndex: 0
                    outlineItems: OutlineItem { target: tab; color: Style.gold }
                }
            }
            DialogueTutStep {
                setting { textId: "coach_team_home"; pose: DialogueSetting.Happy01; target: aboveTabs }
            }
            InteractionGuideTutStep { setting.target { elementType: FindElementArgs.NavButton; navButtonIndex: 2 } }
            WaitForButtonClickMenuTutStep {
                type: WaitForButtonClickMenuTutStep.NavButton
                navType: WaitForButtonClickMenuTutStep.Home
                stepName: "End"
                sendAnalytics: true
            }
        }
    ]
}
