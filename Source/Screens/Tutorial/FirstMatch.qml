import QtQuick
import Olvex.Screens
import Olvex.UI

// The newcomer's first match. Every move in it is one of a real match: the rules would accept it, and decide both duels
// like this. Only the end comes early.
TutorialScenario {
    id: lesson

    readonly property int striker: CardId(78)
    readonly property int winger: CardId(94)
    readonly property int star: CardId(80)
    readonly property int theirKeeper: CardId(17)

    name: "tutorial_scenario_first_match"
    anchors.fill: parent

    // Where the coach stands: above the player's moves, or below what he speaks of.
    Item { id: top }
    Item { id: above; y: 0.2 * parent.height }
    Item { id: below; y: parent.height }
    // A `FitItem` lays `here`, `there`, `beside` and `across` over what the coach points at. A `Spot` is a
    // point on their vertical middle line, where an arrow begins or ends.
    component Spot: Item {
        property real depth: 0
        x: parent.width / 2
        y: depth * parent.height
    }
    // A little smaller than its parent, so that the holes of neighbouring cards don't touch.
    component Card: Item { anchors { fill: parent; margins: 8 } }
    Item {
        id: here
        Card { id: ownCard }
        Spot { id: edge }
        Spot { id: ownMid; depth: 0.2 }
        // Lies over the attribute of a drawn card.
        Item {
            id: badge
            x: -4
            y: 34
            width: 140
            height: 140
            Item { id: tail; x: 0.3 * parent.width; y: parent.height }
        }
    }
    // The player's part of a duel, with the drawn card.
    Item {
        id: ownSide
        x: (parent.width - width) / 2
        y: parent.height / 2 - 240
        width: Style.screen.width + 200
        height: parent.height + 100 - y
    }
    Item {
        id: there
        Card { id: otherCard }
        Spot { id: otherMid; depth: 0.75 }
        // For an outline with some distance to a small object.
        Item {
            id: halo
            anchors { fill: parent; margins: -20 }
            Item { id: rim; x: 0.85 * parent.width; y: 0.1 * parent.height }
        }
    }
    Item {
        id: beside
        Card { id: ownLeftCard }
        Spot { id: ownLeft; depth: 0.2 }
    }
    Item {
        id: across
        Card { id: otherLeftCard }
        Spot { id: otherLeft; depth: 0.75 }
    }

    // A `Thought` waits for a tap. A `Hint` stays while the player plays.
    component Thought: DialogueTutStep {
        setting { large: true; target: below }
    }
    component Hint: DialogueTutStep {
        setting.target: above
    }
    // An arrow shows where a card has to go from the hand. The screen isn't darkened here, because the dark layer would
    // catch the dropped card.
    component CardArrow: HighlightTutStep {
        id: way

        property int card: 0
        property int goal: 0
        property bool bendsRight: false

        setting {
            noMask: true
            fitItems: [
                FitItem { rect: here; elementType: FindElementArgs.HandCard; cardIndex: way.card },
                FitItem { rect: there; elementType: FindElementArgs.Slot; slot: way.goal }
            ]
            outlineItems: OutlineItem { target: there; color: Style.gold }
            arrowItems: ArrowItem { start: edge; end: there; color: Style.gold; invertCurve: way.bendsRight }
        }
    }

    // The stadium from afar.
    initializationSteps: TutorialStepList {
        InitStateBattleTutStep {
            opponentName: "tutorial_match_opponent"
            totalRound: 2
            BeginnerViewBattleTutStep {}
            SetupUIForTutorialBattleTutStep { hideSurrenderButton: true }
            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.Ball }
            ChangeRoundBattleTutStep { round: 1 }
            ChangeDrawPileBattleTutStep { player: true; count: 20 }
            ChangeDrawPileBattleTutStep { count: 16 }
            ChangeEnergyBattleTutStep { player: true; energy: 4 }
            ChangeEnergyBattleTutStep { energy: 6 }
            ChangeOpponentHandBattleTutStep { handCount: 4 }
            ZoomOutCameraBattleTutStep { zoomOut: true }
        }
    }
    stepLists: [
        // The camera flies down to an empty pitch.
        TutorialStepList {
            objectName: "KickOff"

            ZoomOutCameraBattleTutStep { duration: 2.6; ease.type: Easing.InOutCubic }
            Hint { setting { textId: "coach_match_kick_off"; pose: DialogueSetting.Happy02 } }
            AddToPlayerHandBattleTutStep {
                delayAfter: 1.6
                HandCard { cardId: lesson.striker }
                HandCard { cardId: lesson.winger }
                HandCard { cardId: lesson.CardId(87) }
            }
            ChangeTurnBattleTutStep { playerTurn: true; attacker: true }
        },

        // Two cards come onto the pitch.
        TutorialStepList {
            objectName: "Cards"

            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.Slot01; slot: Match.TopMid }
            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.Energy01; delayAfter: 0.4 }
            ChangeObjectInteractablityBattleTutStep { handCards: [0]; places: [Match.TopMid]; slotCards: false }
            CardArrow { goal: Match.TopMid }
            Hint { setting { textId: "coach_match_drag"; pose: DialogueSetting.Teaching } }
            InteractionGuideTutStep {
                setting {
                    type: GuideSetting.DragAndDrop
                    target { elementType: FindElementArgs.HandCard; cardIndex: 0 }
                    releaseTarget { elementType: FindElementArgs.Slot; slot: Match.TopMid }
                }
            }
            WaitForCardDropBattleTutStep { cardId: lesson.striker; slot: Match.TopMid }
            DropCardBattleTutStep { player: true; cardId: lesson.striker; slot: Match.TopMid }
            HideInteractionGuideTutStep {}
            ClearHighlightTutStep {}
            HideDialogueTutStep {}
            ChangeEnergyBattleTutStep { player: true; energy: 3; delayAfter: 0.6 }
            ChangeBallPositionBattleTutStep { playerPosition: true; ballSlot: Match.TopMid; delayAfter: 0.9 }

            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.Slot01; slot: Match.TopLeft; delayAfter: 0.4 }
            ChangeObjectInteractablityBattleTutStep { disable: true; places: [Match.TopMid]; slotCards: false }
            ChangeObjectInteractablityBattleTutStep { handCards: [0]; places: [Match.TopLeft]; slotCards: false }
            CardArrow { goal: Match.TopLeft; bendsRight: true }
            Hint { setting { textId: "coach_match_energy"; pose: DialogueSetting.Normal } }
            WaitForCardDropBattleTutStep { cardId: lesson.winger; slot: Match.TopLeft }
            DropCardBattleTutStep { player: true; cardId: lesson.winger; slot: Match.TopLeft }
            ClearHighlightTutStep {}
            HideDialogueTutStep {}
            ChangeEnergyBattleTutStep { player: true; energy: 2; delayAfter: 1 }

            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.EndTurnButtonBasic; delayAfter: 0.3 }
            HighlightTutStep {
                setting {
                    fitItems: FitItem {
                        rect: here
                        elementType: FindElementArgs.HierarchyPath
                        transformPath: "Board/World/Displays/Controls/EndTurn"
                    }
                    unmasks: here
                    hitAreaUnmaskIndex: 0
                }
            }
            Hint { setting { textId: "coach_match_end_turn"; pose: DialogueSetting.Happy01 } }
            WaitForButtonClickBattleTutStep { type: WaitForButtonClickBattleTutStep.EndButton }
            HideUIElementBattleTutStep { type: HideUIElementBattleTutStep.EndTurnButton }
            ClearHighlightTutStep {}
            HideDialogueTutStep {}
        },

        // The opponent puts a wall before the ball. The way round it is a pass.
        TutorialStepList {
            objectName: "Wall"

            ChangeTurnBattleTutStep { attacker: true; delayAfter: 0.6 }
            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.Energy02 }
            DropCardBattleTutStep { cardId: lesson.CardId(27); slot: Match.TopMid }
            ChangeEnergyBattleTutStep { energy: 4; delayAfter: 1.1 }
            DropCardBattleTutStep { cardId: lesson.CardId(18); slot: Match.TopLeft }
            ChangeEnergyBattleTutStep { energy: 3; delayAfter: 1 }
            ChangeTurnBattleTutStep { attacker: true; none: true }
            HighlightTutStep {
                setting {
                    fitItems: [
                        FitItem { rect: here; elementType: FindElementArgs.Slot; slot: Match.TopMid },
                        FitItem { rect: there; elementType: FindElementArgs.Slot; slot: Match.TopMid; opponentSlot: true },
                        FitItem { rect: beside; elementType: FindElementArgs.Slot; slot: Match.TopLeft },
                        FitItem { rect: across; elementType: FindElementArgs.Slot; slot: Match.TopLeft; opponentSlot: true }
                    ]
                    unmasks: [ownCard, otherCard, ownLeftCard, otherLeftCard]
                    arrowItems: [
                        ArrowItem { start: ownMid; end: otherMid; color: Style.gold; numHeads: 2; curveHeight: 0 },
                        ArrowItem { start: ownLeft; end: otherLeft; color: Style.gold; numHeads: 2; curveHeight: 0 }
                    ]
                }
            }
            Thought { setting { textId: "coach_match_face_to_face"; pose: DialogueSetting.Teaching } }
            HighlightTutStep {
                setting {
                    unmasks: [ownCard, otherCard]
                    outlineItems: OutlineItem { target: there; color: Style.danger }
                }
            }
            Thought { setting { textId: "coach_match_wall"; pose: DialogueSetting.Angry01 } }
            ClearHighlightTutStep {}

            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.Announcer }
            ChangeTurnBattleTutStep { playerTurn: true; attacker: true; phase: Match.Action; delayAfter: 1.5 }
            ChangeObjectInteractablityBattleTutStep { forBall: true; places: [Match.TopLeft]; slotCards: false }
            HighlightTutStep {
                setting {
                    noMask: true
                    fitItems: FitItem { rect: there; elementType: FindElementArgs.Slot; slot: Match.TopLeft }
                    outlineItems: OutlineItem { target: there; color: Style.gold }
                }
            }
            Hint { setting { textId: "coach_match_pass"; pose: DialogueSetting.Teaching } }
            InteractionGuideTutStep {
                setting {
                    type: GuideSetting.DragAndDrop
                    target { elementType: FindElementArgs.Ball }
                    releaseTarget { elementType: FindElementArgs.Slot; slot: Match.TopLeft }
                }
            }
            WaitForBallPassBattleTutStep { slot: Match.TopLeft }
            ChangeBallPositionBattleTutStep { playerPosition: true; ballSlot: Match.TopLeft }
            BagAddPassCountBattleTutStep {}
            HideInteractionGuideTutStep {}
            ClearHighlightTutStep {}
            HideDialogueTutStep {}
            ChangeExhaustCardBattleTutStep { player: true; slot: Match.TopMid; exhaust: true }
            ChangeTurnBattleTutStep { attacker: true; none: true; delayAfter: 1.4 }
        },

        // A drawn card decides the duel.
        TutorialStepList {
            objectName: "Duel"

            OpenSkillFlipBattleTutStep {
                attacker: true
                winner: true
                mainCardsFromGround: true
                includeGroundCards: true
                cardsDrawn: [lesson.CardId(85), lesson.CardId(22)]
                pas: [Match.Power | Match.Leadership, Match.Power]
                hideDrawPiles: true
                statesToPause: [
                    BattleSkillFlipPopup.AfterPersonalAttributes,
                    BattleSkillFlipPopup.PlayerCardDrawAssistAdded,
                    BattleSkillFlipPopup.AfterResultBanner
                ]
            }
            WaitForSkillFlipPopupStateBattleTutStep { state: BattleSkillFlipPopup.AfterPersonalAttributes }
            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.SkillFlipDrawPile; delayAfter: 0.7 }
            ResumeSkillFlipPopupBattleTutStep {}
            WaitForSkillFlipPopupStateBattleTutStep { state: BattleSkillFlipPopup.PlayerCardDrawAssistAdded }
            HighlightTutStep {
                setting {
                    unmasks: ownSide
                    fitItems: [
                        FitItem {
                            rect: here
                            elementType: FindElementArgs.HierarchyPath
                            transformRoot: FindElementArgs.CurrentPopup
                            transformPath: "Arena/OwnDraw"
                        },
                        FitItem {
                            rect: there
                            elementType: FindElementArgs.HierarchyPath
                            transformRoot: FindElementArgs.CurrentPopup
                            transformPath: "Arena/Own/Attributes"
                            // The attribute "Power".
                            transformNthChild: 3
                        }
                    ]
                    outlineItems: [
                        OutlineItem { target: badge; color: Style.gold },
                        OutlineItem { target: halo; color: Style.gold }
                    ]
                    arrowItems: ArrowItem { start: tail; end: rim; color: Style.gold }
                }
            }
            Thought { setting { textId: "coach_match_help"; pose: DialogueSetting.Happy01; target: top } }
            ClearHighlightTutStep {}
            ResumeSkillFlipPopupBattleTutStep {}
            WaitForSkillFlipPopupStateBattleTutStep { state: BattleSkillFlipPopup.AfterResultBanner }
            ResumeSkillFlipPopupBattleTutStep {}
            // The draw piles appear behind the duel, while it closes.
            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.DrawPile01 }
            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.DrawPile02 }
            ChangeDrawPileBattleTutStep { player: true; count: 16; animateStateChanges: false }
            ChangeDrawPileBattleTutStep { count: 15; animateStateChanges: false; delayAfter: 0.8 }
            ChangeSideBattleTutStep { playSide: Match.Opponent; delayAfter: 1.6 }
        },

        // The star comes, and the wall goes.
        TutorialStepList {
            objectName: "Star"

            ChangeRoundBattleTutStep { round: 2 }
            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.Round }
            ChangeExhaustCardBattleTutStep { player: true; slot: Match.TopMid }
            ChangeEnergyBattleTutStep { player: true; energy: 4 }
            ChangeEnergyBattleTutStep { energy: 5 }
            ChangeOpponentHandBattleTutStep { handCount: 3 }
            ChangeDrawPileBattleTutStep { count: 14; animateStateChanges: false }
            NoOpStep { stepName: "SecondRound"; checkpoint: true; delayAfter: 0.6 }

            Thought { setting { textId: "coach_match_last_round"; pose: DialogueSetting.Teaching } }
            AddToPlayerHandBattleTutStep {
                delayAfter: 1
                HandCard { cardId: lesson.star }
            }
            OpenCardInspectBattleTutStep { cardId: lesson.star; preventClose: true }
            Thought { setting { textId: "coach_match_star"; pose: DialogueSetting.Happy02 } }
            CloseCardInspectBattleTutStep {}

            ChangeTurnBattleTutStep { playerTurn: true; attacker: true; delayAfter: 1.5 }
            ChangeObjectInteractablityBattleTutStep { disable: true; places: [Match.TopLeft]; slotCards: false }
            ChangeObjectInteractablityBattleTutStep { handCards: [1]; places: [Match.TopMid]; slotCards: false }
            CardArrow { card: 1; goal: Match.TopMid }
            Hint { setting { textId: "coach_match_replace"; pose: DialogueSetting.Teaching } }
            WaitForCardDropBattleTutStep { cardId: lesson.star; slot: Match.TopMid }
            DropCardBattleTutStep { player: true; cardId: lesson.star; slot: Match.TopMid }
            ClearHighlightTutStep {}
            HideDialogueTutStep {}
            ChangeEnergyBattleTutStep { player: true; energy: 1; delayAfter: 0.6 }
            TriggerAbilityBattleTutStep {
                sourceId: lesson.star
                source: BoardPlace { player: true; slot: Match.TopMid }
                targets: BoardPlace { slot: Match.TopMid }
                delayAfter: 1
            }
            ChangeGroundBattleTutStep {
                changeVsSet: true
                GroundCard { slot: Match.TopMid; cardId: -1 }
            }
            Hint { setting { textId: "coach_match_free"; pose: DialogueSetting.Happy01 } }
        },

        // The player knows the rest.
        TutorialStepList {
            objectName: "Alone"

            ChangeObjectInteractablityBattleTutStep { forBall: true; places: [Match.TopMid]; slotCards: false }
            WaitForBallPassBattleTutStep { slot: Match.TopMid }
            HideDialogueTutStep {}
            ChangeBallPositionBattleTutStep { playerPosition: true; ballSlot: Match.TopMid }
            BagAddPassCountBattleTutStep {}
            ChangeExhaustCardBattleTutStep { player: true; slot: Match.TopLeft; exhaust: true }
            ChangeObjectInteractablityBattleTutStep { disable: true; forBall: true; delayAfter: 0.8 }
            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.EndTurnButtonBasic }
            WaitForButtonClickBattleTutStep { type: WaitForButtonClickBattleTutStep.EndButton }

            ChangeTurnBattleTutStep { attacker: true; delayAfter: 1.2 }
            SwapCardsBattleTutStep { from: Match.TopLeft; to: Match.TopMid }
            ChangeExhaustCardBattleTutStep { slot: Match.TopMid; exhaust: true; delayAfter: 1 }
            IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.Slot02; slot: Match.GoalKeeper }
            DropCardBattleTutStep { cardId: lesson.theirKeeper; slot: Match.GoalKeeper }
            ChangeEnergyBattleTutStep { energy: 3; delayAfter: 1.2 }
            ChangeTurnBattleTutStep { attacker: true; none: true }
        },

        TutorialStepList {
            objectName: "Goal"

            OpenSkillFlipBattleTutStep {
                attacker: true
                winner: true
                mainCardsFromGround: true
                includeGroundCards: true
                supporterGoalKeeperCard: lesson.theirKeeper
                cardsDrawn: [lesson.CardId(83), lesson.CardId(30)]
                pas: [Match.Accuracy | Match.Leadership, Match.Power | Match.Speed]
                statesToPause: BattleSkillFlipPopup.AfterResultBanner
            }
            WaitForSkillFlipPopupStateBattleTutStep { state: BattleSkillFlipPopup.AfterResultBanner }
            ResumeSkillFlipPopupBattleTutStep { delayAfter: 0.8 }
            ChangeDrawPileBattleTutStep { player: true; count: 14; animateStateChanges: false }
            ChangeDrawPileBattleTutStep { count: 13; animateStateChanges: false }
            SetBallIdlePositionInsideGoalBattleTutStep {}
            ScoreGoalBattleTutStep { player: true; delayAfter: 2.4 }
            ChangeScoreBattleTutStep { player: true; score: 1; delayAfter: 2.4 }
            EndTheMatchBattleTutStep {
                stepName: "End"
                sendAnalytics: true
                data {
                    result: BattleEndPopup.Won
                    reason: -1
                    player { goalScorers: [lesson.star]; opportunities: 1; cardsPlayed: 3; abilitiesUsed: 1 }
                    opponent { cardsPlayed: 3; cardsMoved: 1 }
                }
            }
            WaitForButtonClickBattleTutStep { type: WaitForButtonClickBattleTutStep.BattleResultContinue }
            // Players who know such games may skip the next lesson.
            ShowSkipOfferDialogueMenuTutStep { messageStringId: "msg_tutorial_skip_offer"; skipInReplayMode: true }
        }
    ]
}
