/*
 * Plays scripted matches on the real battle board and reads what the steps have left there. A test
 * hands its steps to `PlayTo`, which puts an opening in front and a waiting step named End behind,
 * starts the scenario and lets frames pass until the named step is reached. Scripts with more
 * waiting steps are moved on by `GoOnTo`, or by drags and taps on the board. The checks then look
 * at the popups, the board view and the lists of what the player may do. Since the steps run in
 * the order written, cards, ball and turn are set before the steps that need them.
 */
#include "Analytics/Analytics.h"
#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleTest.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/End/BattleEndPopup.h"
#include "Battle/Intro/BattleIntroPopup.h"
#include "Home/HomeMenu.h"
#include "Manager/UIManager.h"
#include "Tutorial/TutorialTest.h"

using namespace testing;

namespace OlvexApp {

/// A match on the real board, which has no rules but what its steps say.
class ScriptedMatchTest : public TutorialTest
{
protected:
    // Used unless a test brings its own opening, as the one about the intro does.
    static constexpr char EmptyPitch[] = "InitStateBattleTutStep { totalRound: 2 }";
    // Waits for a click that the tests don't give, so the board keeps its state while they read
    // it. The same text also makes up the scenario After.
    static constexpr char End[] = "WaitForClickTutStep { stepName: 'End'; checkpoint: true }";

    /// Plays until the step with that name is reached.
    void PlayTo(const QString& step, const QByteArray& steps, const QByteArray& opening = EmptyPitch)
    {
        // The scenario is written anew at each call, so a test may call this twice to start the
        // same steps again.
        Learn({Write("Match", opening + steps + End)}, Write("After", End));
        Start();
        PlayTo(step);
    }
    // Watches and taps nothing. The script has to get to the step by itself or through what the
    // test did before.
    static void PlayTo(const QString& step)
    {
        PlayUntil([&] { return Step() == step; });
    }
    // The tap ends the `WaitForClickTutStep` that the script is resting on; the steps behind it
    // then run until the named one.
    void GoOnTo(const QString& step)
    {
        Tap({540, 960});
        PlayTo(step);
    }
};

TEST_F(ScriptedMatchTest, ADrawnCardHelpsIfItsOwnSideHasTheAttribute)
{
    // The duel is paused after its result banner, so the popup is still open with its final sums
    // when End is reached.
    PlayTo("End", R"(
        OpenSkillFlipBattleTutStep {
            cards: [DuelCard { cardId: 18 }, DuelCard { cardId: 78 }]
            pas: [Match.Power, Match.Speed]
            cardsDrawn: [15, 38]
            statesToPause: [BattleSkillFlipPopup.AfterResultBanner]
            waitForFirstStateNow: true
        }
    )");
    const auto* const duel = Popup<BattleSkillFlipPopup>();
    EXPECT_EQ(duel->Opponent().Sum(), 7);
    EXPECT_EQ(duel->Self().Sum(), 5);
    // The opponent's 7 beats the player's 5, so the banner has to tell of a loss.
    EXPECT_EQ(duel->property("result").toString(), Translate("lbl_skillflip_you_lost"));
}

TEST_F(ScriptedMatchTest, TheCardsAroundTheBallDuel)
{
    // The duel names no main cards but takes them from the board, so both cards and the ball have
    // to be in place before it opens.
    PlayTo("End", R"(
        ChangeDrawPileBattleTutStep { player: true; count: 12 }
        ChangeGroundBattleTutStep { player: true; GroundCard { slot: Match.TopMid; cardId: 78 } }
        ChangeGroundBattleTutStep { GroundCard { slot: Match.BotMid; cardId: 18 } }
        ChangeBallPositionBattleTutStep { playerPosition: true; ballSlot: Match.TopMid }
        OpenSkillFlipBattleTutStep {
            attacker: true
            winner: true
            mainCardsFromGround: true
            supporterGoalKeeperCard: 17
            pas: [Match.Power]
            cardsDrawn: [85, 0, 85]
            statesToPause: [BattleSkillFlipPopup.AfterResultBanner]
            waitForFirstStateNow: true
        }
    )");
    const auto* const duel = Popup<BattleSkillFlipPopup>();
    EXPECT_EQ(duel->Self().Sum(), 9) << "both cards are the attacker's";
    // The pile starts at 12. Of the three entries drawn, the two cards 85 are the player's and the
    // 0 takes nothing from this pile, so 10 are left.
    EXPECT_EQ(duel->Self().property("drawPile"), 10);
    EXPECT_EQ(duel->Opponent().Sum(), 8) << "with the goalkeeper";
    // 9 against 8: even with the goalkeeper's help the opponent stays one short.
    EXPECT_EQ(duel->property("result").toString(), Translate("lbl_skillflip_you_won"));
}

TEST_F(ScriptedMatchTest, TheCoachFindsADuelThatWaitsAlready)
{
    // The order in this list differs from the order in which the duel gets to the states; the loop
    // below follows the duel.
    const QByteArray all = R"([
        BattleSkillFlipPopup.BeforeResultBanner, BattleSkillFlipPopup.AfterResultBanner,
        BattleSkillFlipPopup.AfterPersonalAttributes, BattleSkillFlipPopup.PlayerCardDrawAssistAdded])";
    // The delay lets the duel run into its first pause before the next step begins to wait. That
    // step must therefore notice a state that was reached earlier, not just one that comes later.
    const QByteArray open = R"(
        OpenSkillFlipBattleTutStep {
            attacker: true
            winner: true
            cards: [DuelCard { cardId: 78 }, DuelCard { cardId: 18 }]
            pas: [Match.Speed]
            cardsDrawn: [15]
            delayAfter: 8
            statesToPause: )" +
                            all + "}";
    // Builds a pair of steps for each pause, one that waits for it and one that resumes. "Wait"
    // with a capital occurs once in a pair, at its start, so cutting at the last one leaves the
    // pair for `AfterResultBanner`.
    QByteArray waits;
    for (const char* const state :
         {"AfterPersonalAttributes", "PlayerCardDrawAssistAdded", "BeforeResultBanner", "AfterResultBanner"})
        waits += "WaitForSkillFlipPopupStateBattleTutStep { state: BattleSkillFlipPopup." +
                 QByteArray(state) + " }\nResumeSkillFlipPopupBattleTutStep { delayAfter: 8 }\n";
    // In the second duel, the coach only waits for the last pause, and skips the others.
    PlayTo("End", open + waits + open + waits.mid(waits.lastIndexOf("Wait")));
    // Both duels have to run to their end. A pause that nobody resumes would leave the popup open.
    EXPECT_FALSE(Popup<BattleSkillFlipPopup>());
    EXPECT_TRUE(IsActiveSelf(BattlePlayer::Board().UI->Self->DrawPileObject));
}

TEST_F(ScriptedMatchTest, TheBallRestsWhereItIsTold)
{
    // With `none: true` the ball belongs to no card and goes to its place of rest, which is why
    // that place is set first. The delay gives it time to get there.
    PlayTo("Net", R"(
        SetBallIdlePositionInsideGoalBattleTutStep { playerGoal: true }
        ChangeBallPositionBattleTutStep { none: true; delayAfter: 3 }
        WaitForClickTutStep { stepName: 'Net' }
        SetBallIdlePositionInsideGoalBattleTutStep { reset: true }
        ChangeBallPositionBattleTutStep { none: true; delayAfter: 3 }
    )");
    const BattleGround& ground = *BattlePlayer::Board().Ground;
    // Measures the distance in the scene, with both places converted the same way. The ball's
    // position is read at each call, so the same function serves before and after it moves.
    const auto wayTo = [&](const Place* place) {
        return QLineF(BattlePlayer::SceneAt(ground.Ball->Spot()->Position()),
                      BattlePlayer::SceneAt(place->Position()))
            .length();
    };
    EXPECT_LT(wayTo(ground.GoalOf(false)), 30);
    GoOnTo("End");
    EXPECT_LT(wayTo(ground.Transform), 30) << "the middle of the pitch";
}

TEST_F(ScriptedMatchTest, TheIntroStandsStillWhileTheBoardPlaysOn)
{
    // The intro is stopped halfway, goes on from there for a while, and is stopped again at 0.7
    // before it is closed. The last step has to finish although the intro is gone by then.
    PlayTo("Stopped", R"(
        BattleIntroAnimControlBattleTutStep { normalizedTime: 0.5; pause: true }
        ChangeEnergyBattleTutStep { player: true; energy: 3 }
        WaitForClickTutStep { stepName: 'Stopped' }
        BattleIntroAnimControlBattleTutStep { normalizedTime: 0.5; delayAfter: 1 }
        WaitForClickTutStep { stepName: 'GoesOn' }
        BattleIntroAnimControlBattleTutStep { normalizedTime: 0.7; pause: true }
        CloseBattleIntroBattleTutStep {}
        WaitForBattleIntroFinishBattleTutStep { waitForIntroFirst: false }
    )",
           "InitStateBattleTutStep { totalRound: 2; showIntro: true; tossCards: [78, 18] }");
    // Asks for the popup anew each time, because the script closes it before the last check.
    const auto intro = [] { return Popup<BattleIntroPopup>(); };
    // The two toss cards of the opening must give each player a card, and different avatars.
    const auto players = intro()->property("players").toList();
    EXPECT_TRUE(players.at(0).toMap()["hasCard"].toBool() && players.at(1).toMap()["hasCard"].toBool());
    EXPECT_NE(players.at(0).toMap()["avatar"], players.at(1).toMap()["avatar"]);
    PlayFor(8);
    // After eight more seconds the intro still stands at the middle, while the energy set after
    // the pause has arrived on the board.
    EXPECT_NEAR(intro()->Progress(), 0.5, 0.02);
    EXPECT_EQ(BattlePlayer::Board().UI->Self->EnergyValue(), 3);
    GoOnTo("GoesOn");
    // The script lets one second pass after releasing the intro at 0.5, so a value above 0.6 shows
    // that it runs again.
    EXPECT_GT(intro()->Progress(), 0.6);
    GoOnTo("End");
    EXPECT_FALSE(intro());
}

TEST_F(ScriptedMatchTest, TheResultTellsWhatThePlayerHasDone)
{
    // What the three kinds of steps before the end collect is merged into the result: passes are
    // added up, and changed scorers replace those in the data.
    PlayTo("End", R"(
        BagAddPassCountBattleTutStep {}
        BagAddPassCountBattleTutStep {}
        BagAddPassCountBattleTutStep {}
        BagAddGoalScorerChangeBattleTutStep { oldScorerId: 80; newScorerId: 78 }
        BagAddGoalScorerChangeBattleTutStep { oldScorerId: 18; newScorerId: 17 }
        EndTheMatchBattleTutStep {
            ghangeGoalScorerByBagData: true
            data {
                result: BattleEndPopup.Draw
                rewardPrediction { currentTrophy: 300; winingTrophy: 330; lossingTrophy: 290 }
                player { goalScorers: [80, 80]; passes: 2 }
                opponent { goalScorers: [80, 18]; passes: 1 }
            }
        }
    )");
    const auto* const end = Popup<BattleEndPopup>();
    EXPECT_EQ(end->property("result").toInt(), BattleEndPopup::Draw);
    // A draw promises nothing, though the prediction holds numbers for a win and a loss.
    EXPECT_THAT(end->property("rewards").toList(), IsEmpty());
    const auto passes = end->property("stats").toList().at(4).toMap();
    // Three counted passes and the 2 from the data make 5. The opponent keeps its 1.
    EXPECT_EQ(passes["self"], 5);
    EXPECT_EQ(passes["opponent"], 1);
    // Compares the names as one text, one name to a line, so their order counts too.
    const auto scorers = [&](int player, const std::vector<int>& ids) {
        QStringList names;
        for (const int id : ids) names << DigitalCard::Get(id)->Name;
        EXPECT_EQ(end->property("players").toList().at(player).toMap()["scorers"], names.join('\n'));
    };
    // Each change replaces one goal. The first turns the player's 80, 80 into 78, 80 and leaves
    // the opponent's 80 alone; the second turns the opponent's 18 into 17.
    scorers(0, {78, 80});
    scorers(1, {80, 17});
}

TEST_F(ScriptedMatchTest, TheResultPromisesWhatItIsTold)
{
    PlayTo("End", R"(
        EndTheMatchBattleTutStep {
            data {
                result: BattleEndPopup.Lost
                reason: MatchEndData.Surrendered
                rewardPrediction {
                    currentTrophy: 300
                    winingTrophy: 330
                    lossingTrophy: 290
                    items: MatchRewardItem { amount: 50 }
                }
                opponent.goalScorers: [18]
            }
        }
    )");
    const auto* const end = Popup<BattleEndPopup>();
    // With a lost match, the surrender has to be told as the player's own.
    EXPECT_EQ(end->property("reason"), Translate("lbl_match_reason_surrender_self"));
    QStringList amounts;
    for (const QVariant& reward : end->property("rewards").toList())
        amounts << reward.toMap()["amount"].toString();
    // The loss costs 290 - 300 = -10 trophies, which come first, followed by the 50 of the item.
    EXPECT_EQ(amounts, QStringList({"-10", "50"}));
}

/// The state of the board in words, once nothing moves any more.
static QStringList BoardNow()
{
    // Puts cards, round, pitch, turn and what the player may do into lines of text, so that two
    // boards can be compared at once and a difference can be read in the failure.
    const BattleView& board = BattlePlayer::Board();
    const auto me = Pupil::Manager().CurrentRun()->Context.BattleState->PlayerInteractor;
    QStringList lines = BattlePlayer::Shown();
    // The truth values are written as 1 or 0: "own turn 1 1 1" means the player's turn, a fast
    // turn and the player attacking.
    lines << QStringLiteral("round %1").arg(board.UI->Round->Numerator())
          << QStringLiteral("pitch at %1").arg(board.Ground->Transform->LocalPosition().y())
          << QStringLiteral("own turn %1 %2 %3")
                 .arg(board.UI->property("turn").toInt() == BattleDisplays::OwnTurn)
                 .arg(board.IsFastTurn)
                 .arg(board.IsAttacker)
          << QStringLiteral("passable %1").arg(me->IsBallPassable);
    for (const int card : me->DeployableCards) lines << QStringLiteral("deployable %1").arg(card);
    return lines;
}

TEST_F(ScriptedMatchTest, LeavesTheSameBoardPlayedAndPerformed)
{
    // The hand starts as 78, 94 and gets 87 and 80 added. The drop with `isHandIndex` takes index
    // 0, which is card 78, to TopMid. With `changeVsSet: true` the cards that aren't named stay,
    // so 78 is still there at the end, and `cardId: 0` keeps card 85 while its attack becomes 9.
    // The last step is a checkpoint, and its delay lets everything come to rest before the board
    // is read.
    static constexpr char moves[] = R"(
        ChangeRoundBattleTutStep { round: 2 }
        ChangeEnergyBattleTutStep { player: true; energy: 4 }
        ChangeEnergyBattleTutStep { energy: 6 }
        ChangeDrawPileBattleTutStep { player: true; count: 12 }
        ChangeScoreBattleTutStep { score: 1 }
        ChangePlayerHandBattleTutStep { HandCard { cardId: 78; deployable: true } HandCard { cardId: 94 } }
        AddToPlayerHandBattleTutStep { HandCard { cardId: 87; deployable: true } HandCard { cardId: 80 } }
        ChangeOpponentHandBattleTutStep { handCount: 4 }
        DropCardBattleTutStep { player: true; slot: Match.TopMid; cardId: 0; isHandIndex: true }
        ChangeGroundBattleTutStep { GroundCard { slot: Match.BotMid; cardId: 18 } }
        ChangeGroundBattleTutStep {}
        DropCardBattleTutStep { slot: Match.TopMid; cardId: 27 }
        ChangeGroundBattleTutStep {
            player: true
            changeVsSet: true
            GroundCard { slot: Match.TopLeft; cardId: 85 }
            GroundCard { slot: Match.BotMid; cardId: 83 }
        }
        ChangeGroundAdvancedBattleTutStep {
            player: true
            changeVsSet: true
            GroundCard { slot: Match.BotMid; cardId: -1 }
            GroundCard { slot: Match.TopLeft; cardId: 0; attack: 9; exhausted: true }
            GroundCard { slot: Match.BotLeft; cardId: 84; defense: 0 }
        }
        SwapCardsBattleTutStep { player: true; from: Match.BotLeft; to: Match.TopRight }
        ChangeExhaustCardBattleTutStep { slot: Match.TopMid; exhaust: true }
        ChangeSideBattleTutStep { playSide: Match.Opponent }
        ChangeBallPositionBattleTutStep { playerPosition: true; ballSlot: Match.TopMid }
        ChangeTurnBattleTutStep { playerTurn: true; attacker: true; phase: Match.Action }
        CommitStateBattleTutStep {}
        ResetTurnTimeoutBattleTutStep {}
        NoOpStep { stepName: 'Moved'; checkpoint: true; delayAfter: 8 }
    )";
    PlayTo("End", moves);
    const QStringList played = BoardNow();
    // The comparison below would also pass for two boards that are wrong in the same way, so some
    // lines are checked against fixed values first.
    for (const char* const line :
         {"card 85 9/5 exhausted", "card 78 5/1 ball", "card 27 1/7 exhausted", "round 2", "pitch at -35",
          "own turn 1 1 1", "passable 1", "deployable 87"})
        EXPECT_TRUE(played.contains(line)) << line;
    // Card 18 was put on the opponent's side, and the next `ChangeGroundBattleTutStep` names no
    // cards and clears it.
    EXPECT_TRUE(played.filter("card 18").isEmpty()) << "only those that are named stay";
    // The progress is saved: now the same steps are only performed.
    Open("HomeMenu");
    // The script has to be the same text as before, so that the checkpoint is found and the boards
    // can be compared.
    PlayTo("End", moves);
    EXPECT_EQ(BoardNow(), played);
}

TEST_F(ScriptedMatchTest, LeavesToThePlayerWhatItDoesNotTake)
{
    // The exclusive step takes hand card 0, which is 78, and the slot TopLeft with card 85 away
    // from the player. What remains is card 94 in the hand and card 83 on the ground.
    PlayTo("End", R"(
        ChangePlayerHandBattleTutStep { HandCard { cardId: 78 } HandCard { cardId: 94 } }
        ChangeGroundBattleTutStep {
            player: true
            GroundCard { slot: Match.TopLeft; cardId: 85 }
            GroundCard { slot: Match.BotMid; cardId: 83 }
        }
        ChangeObjectInteractablityBattleTutStep {
            disable: true
            exclusive: true
            handCards: [0]
            places: [Match.TopLeft]
        }
        ChangeGroundBattleTutStep { disableIntractability: true; GroundCard { slot: Match.TopMid; cardId: 27 } }
    )");
    const auto me = Manager().CurrentRun()->Context.BattleState->PlayerInteractor;
    EXPECT_THAT(me->DeployableCards, ElementsAre(94));
    EXPECT_THAT(me->MovableCards, ElementsAre(83));
    EXPECT_THAT(me->PossibleBallReceiverCard, ElementsAre(83));
    const auto isWithinReach = [](const BoardPiece* piece) { return piece->IsWithinReach; };
    // Gives one truth value per card or slot in the order of the board, so that the lists below
    // also show which one is out of reach.
    const auto reach = [&](const auto& pieces) {
        std::vector<bool> found;
        std::ranges::transform(pieces, std::back_inserter(found), isWithinReach);
        return found;
    };
    const BattleView& board = BattlePlayer::Board();
    EXPECT_THAT(reach(board.SelfHand->Cards()), ElementsAre(false, true));
    // Index 0 is TopLeft, taken by the exclusive step. On the opponent's side it is index 1,
    // TopMid, because the last step places its card with `disableIntractability: true`.
    EXPECT_THAT(reach(board.Ground->Slots(true)), ElementsAre(false, true, true, true, true, true, true));
    EXPECT_THAT(reach(board.Ground->Slots(false)), ElementsAre(true, false, true, true, true, true, true));
    // Seven slots less TopLeft.
    EXPECT_EQ(me->DeployableSlotIds.size(), 6);
}

/// Steps that the shipped match doesn't use.
TEST_F(ScriptedMatchTest, ShowsOutlinesAndHidesWhatItWants)
{
    // The script first outlines cards, slots and ball, and then narrows down what is shown. After
    // the first stop it hides parts of the board and introduces others, and after the second it
    // brings the hidden ones back.
    PlayTo("Outlined", R"(
        ChangePlayerHandBattleTutStep { HandCard { cardId: 78 } HandCard { cardId: 94 } }
        ChangeGroundBattleTutStep { player: true; GroundCard { slot: Match.TopLeft; cardId: 85 } }
        ChangeGroundBattleTutStep { GroundCard { slot: Match.TopLeft; cardId: 18 } }
        ChangeHandCardFxBattleTutStep { dim: true; outline: true; indices: [1] }
        ChangeHandOutlineVisibilityBattleTutStep { visible: true; indices: [0]; exclusive: true }
        ShowGroundOutlineBattleTutStep { show: true; places: [Match.TopLeft, Match.TopMid]; slotCards: true }
        ChangeGroundOutlineVisiblityBattleTutStep { visible: true; places: [Match.TopMid]; exclusive: true }
        ShowBallOutlineBattleTutStep { show: true }
        ChangeBallOutlineVisiblityBattleTutStep { visible: false }
        WaitForClickTutStep { stepName: 'Outlined' }
        HideUIElementBattleTutStep { type: HideUIElementBattleTutStep.Hands }
        HideUIElementBattleTutStep { type: HideUIElementBattleTutStep.EndTurnButton }
        HideUIElementBattleTutStep { type: HideUIElementBattleTutStep.Announcer }
        IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.MainSlots }
        ChangeTurnBattleTutStep { playerTurn: true }
        WaitForClickTutStep { stepName: 'Hidden' }
        ShowUIElementBattleTutStep { type: ShowUIElementBattleTutStep.Hands }
        ShowUIElementBattleTutStep { type: ShowUIElementBattleTutStep.Announcer }
        IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.EndTurnButtonBasic }
        IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.EndTurnButtonBasic }
        IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.EndTurnButtonNormal }
        PlayAnnouncerAnimationBattleTutStep { full: true; player: true; phase: Match.Positioning }
        IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.AllSlots }
        OpenCardInspectBattleTutStep {
            cardId: 18
            cardSlot: [Match.TopLeft]
            opponent: true
            descOverrideTextId: 'coach_match_star'
        }
        ChangeModeBattleTutStep { mode: BattleView.Spectate }
    )");
    const BattleView& board = BattlePlayer::Board();
    // An effect that is visible but fully transparent doesn't count as glowing.
    const auto glow = [](const DigitalCardView* card) {
        return card->OuterGlow()->isVisible() && card->OuterGlow()->opacity() > 0;
    };
    const auto& hand = board.SelfHand->Cards();
    // The exclusive step for index 0 puts out the outline of card 1 but leaves it dimmed, so the
    // two effects are independent.
    EXPECT_TRUE(hand.at(1)->View()->property("darkened").toBool());
    EXPECT_FALSE(glow(hand.at(1)->View()));
    const auto& row = board.Ground->Slots(true);
    // Both slots were outlined. The exclusive step for TopMid leaves that one and takes the
    // outline from TopLeft and from the card on it.
    EXPECT_FALSE(row.at(0)->property("isOutlined").toBool());
    EXPECT_TRUE(row.at(1)->property("isOutlined").toBool());
    EXPECT_FALSE(glow(row.at(0)->GetCardView()));
    // Hiding the outline changes its opacity alone: the ball still counts as highlighted.
    EXPECT_TRUE(board.Ground->Ball->Highlighted());
    EXPECT_EQ(board.Ground->Ball->Outline->opacity(), 0);

    // Kept for the last checks. The introductions of the end turn button, one of them played twice
    // in a row, have to leave the margin of its text as it was.
    const QVariant margin = board.UI->EndTurnText->property("anchors.leftMargin");
    GoOnTo("Hidden");
    // The turn is given to the player after the button was hidden, and must not bring it back.
    EXPECT_FALSE(board.SelfHand->isVisible() || board.UI->EndTurnButton->isVisible());
    // Introducing the main slots shows those up to index 5; the one at index 6 has to wait for
    // `AllSlots`.
    EXPECT_TRUE(row.at(5)->isVisible() && !row.at(6)->isVisible());
    // The announcer is hidden before the turn changes, so it must not have announced the turn.
    EXPECT_TRUE(board.UI->Announcer->property("message").toString().isEmpty());
    // The time is taken before the tap, to prove that the introductions and the announcement
    // really last and aren't rushed through.
    const double start = Frames::Time();
    GoOnTo("End");
    EXPECT_GT(Frames::Time() - start, 1.4);
    EXPECT_TRUE(board.SelfHand->isVisible() && board.UI->EndTurnButton->isVisible());
    EXPECT_TRUE(row.at(6)->isVisible());
    // Stops the test here if no card is shown, since the next lines use it.
    ASSERT_TRUE(board.CardInspect->CurrentCard());
    EXPECT_EQ(board.CardInspect->CurrentCard()->InstanceId, 18);
    EXPECT_EQ(board.CardInspect->property("description"), Translate("coach_match_star"));
    EXPECT_EQ(board.UI->EndTurnText->property("anchors.leftMargin"), margin);
    EXPECT_EQ(board.Mode, BattleView::Spectate);
}

TEST_F(ScriptedMatchTest, WaitsForWhatThePlayerDoesWithCardsAndButtons)
{
    // Each named step waits for one action of the player, and the checks in between try actions
    // that must not count.
    PlayTo("Swap", R"(
        ChangePlayerHandBattleTutStep { HandCard { cardId: 78 } }
        ChangeGroundBattleTutStep { player: true; GroundCard { slot: Match.TopLeft; cardId: 85 } }
        ChangeTurnBattleTutStep { playerTurn: true; delayAfter: 2 }
        ChangeObjectInteractablityBattleTutStep { places: [Match.TopLeft, Match.TopMid, Match.BotLeft] }
        WaitForCardSwapBattleTutStep { stepName: 'Swap'; from: Match.TopLeft; to: Match.BotLeft }
        SwapCardsBattleTutStep { player: true; from: Match.TopLeft; to: Match.BotLeft; delayAfter: 1 }
        WaitForCardInspectBattleTutStep { stepName: 'Inspect'; preventClose: true }
        WaitForClickTutStep { stepName: 'Look' }
        ControlCardInspectCloseBattleTutStep { canClose: true }
        WaitForClickTutStep { stepName: 'Close' }
        WaitForCardInspectBattleTutStep { stepName: 'Ground'; groundCardInspect: true; closeOnOpen: true }
        ShowUIElementBattleTutStep { type: ShowUIElementBattleTutStep.SurrenderButton }
        WaitForSurrenderButtonClickBattleTutStep { stepName: 'Surrender' }
    )");
    const BattleView& board = BattlePlayer::Board();
    const auto place = [&](int slot) { return BattlePlayer::PlaceOf(board.Ground->Slots(true).at(slot)); };
    BattlePlayer player;
    // TopMid is within reach, so this drag is allowed, but the script waits for a swap with
    // BotLeft and has to stay where it is.
    player.Drag(place(0), place(1));
    PlayFor(1);
    EXPECT_EQ(Step(), "Swap");
    player.Drag(place(0), place(3));
    PlayTo("Inspect");
    // Index 3 is BotLeft. The script carries out the same swap in the step after the wait.
    EXPECT_TRUE(board.Ground->Slots(true).at(3)->Card());

    // The script waits for a card in the hand to be inspected, so a tap on a card on the ground
    // must open nothing.
    player.Tap(place(3));
    PlayFor(0.5);
    EXPECT_FALSE(board.CardInspect->isVisible());
    // The finger stays down until the script has gone on, and is lifted after that.
    player.Press(BattlePlayer::PlaceInHand(78));
    PlayTo("Look");
    player.LetGo();
    GoOnTo("Close");
    // Because of `preventClose: true`, neither letting go nor the tap that ended Look may close
    // the card. The tap in the next line comes after `canClose: true` and closes it.
    EXPECT_TRUE(board.CardInspect->isVisible());
    GoOnTo("Ground");
    PlayFor(0.5);
    EXPECT_FALSE(board.CardInspect->isVisible());
    // Now the script wants a card on the ground, so the same tap counts. With `closeOnOpen: true`
    // the card is gone again when the next step is reached.
    player.Tap(place(3));
    PlayTo("Surrender");
    EXPECT_FALSE(board.CardInspect->isVisible());
    player.TapOn(board.UI->SurrenderButton);
    PlayTo("End");
    // The click goes to the waiting step, so no dialog may open for it.
    EXPECT_FALSE(Popup<DialogPopup>());
}

TEST_F(ScriptedMatchTest, TheHandComesBackUntilThePlayerHasDoneIt)
{
    // Both slots take a card, but the guide and the waiting step want TopMid. A drop on TopLeft is
    // thus possible and yet not what the script waits for.
    PlayTo("Drop", R"(
        ChangePlayerHandBattleTutStep { HandCard { cardId: 78 } }
        ChangeTurnBattleTutStep { playerTurn: true; delayAfter: 2 }
        ChangeObjectInteractablityBattleTutStep { handCards: [0]; places: [Match.TopLeft, Match.TopMid] }
        InteractionGuideTutStep {
            setting {
                type: GuideSetting.DragAndDrop
                target { elementType: FindElementArgs.HandCard }
                releaseTarget { elementType: FindElementArgs.Slot; slot: Match.TopMid }
            }
        }
        WaitForCardDropBattleTutStep { stepName: 'Drop'; cardId: 78; slot: Match.TopMid }
        HideInteractionGuideTutStep {}
    )");
    const auto* const hand = Overlay().InteractionGuide->property("handRoot").value<QQuickItem*>();
    // Drags card 78 to a slot and tells whether the guide's hand shows up again after the release.
    const auto comesBackAfter = [&](int slot) {
        // Gives the card time to be back in the hand and the guide time to start before its place
        // is read.
        PlayFor(1);
        const QPointF from = BattlePlayer::PlaceInHand(78);
        const QPointF to =
            BattlePlayer::PlaceOf(BattlePlayer::Board().Ground->Slots(true).at(std::size_t(slot)));
        Touches finger(StartedGame::Window());
        finger.Press(0, from);
        // A frame passes after each touch, so that the game handles the press and the moves one by
        // one.
        Frames::Step(0.02);
        for (const double share : {0.3, 0.7, 1.0}) {
            finger.Move(0, from + share * (to - from));
            Frames::Step(0.02);
        }
        // The hand must be out of the way while the player is dragging.
        EXPECT_FALSE(hand->isVisible());
        finger.Lift(0, to);
        bool isSeen = false;
        // Watches 20 frames of 0.02 seconds, 0.4 in all. One frame with the hand in sight is
        // enough.
        for (int frame = 0; frame < 20; ++frame) {
            Frames::Step(0.02);
            isSeen |= hand->isVisible();
        }
        return isSeen;
    };
    // The wrong slot brings the hand back. The right one ends the waiting step, and the step after
    // it hides the guide.
    EXPECT_TRUE(comesBackAfter(0));
    EXPECT_FALSE(comesBackAfter(1));
    EXPECT_EQ(Step(), "End");
    // Sends the buffered events now, for other tests count theirs.
    Analytics::FlushBufferedEvents();
}

TEST_F(ScriptedMatchTest, AcceptsWhatOneOfTwoStepsWaitsFor)
{
    // Both branches wait for the same card, the first by its index in the hand and the second by
    // its id, but for different slots. One of them is enough to end the step.
    PlayTo("Choice", R"(
        ChangePlayerHandBattleTutStep { HandCard { cardId: 78 } }
        ChangeTurnBattleTutStep { playerTurn: true; delayAfter: 2 }
        ChangeObjectInteractablityBattleTutStep { handCards: [0]; places: [Match.TopLeft, Match.TopMid] }
        WaitAnyTutStep {
            stepName: 'Choice'
            TutorialBranch { condition: WaitForCardDropBattleTutStep { isHandIndex: true; slot: Match.TopLeft } }
            TutorialBranch { condition: WaitForCardDropBattleTutStep { cardId: 78; slot: Match.TopMid } }
        }
    )");
    const auto& row = BattlePlayer::Board().Ground->Slots(true);
    // The front slot is TopLeft, the one in the first branch.
    BattlePlayer().Drag(BattlePlayer::PlaceInHand(78), BattlePlayer::PlaceOf(row.front()));
    PlayTo("End");
    Analytics::FlushBufferedEvents();
    const QStringList drops = m_Reports->Lines().filter("CardDrop");
    // Two branches were waiting, but the one drop may be reported just once. The test stops here
    // if there is no line, as the next check reads the first.
    ASSERT_EQ(drops.size(), 1);
    EXPECT_TRUE(drops.front().contains("OnEmptySlot")) << drops.front().toStdString();
}

TEST_F(ScriptedMatchTest, GoesOnWithoutWhatIsNotThere)
{
    // These steps ask for popups, cards or a ball holder that an empty board doesn't have.
    // Reaching End is the check: a step that kept waiting for such a thing would hold the script
    // up.
    PlayTo("End", R"(
        WaitForButtonClickBattleTutStep { type: WaitForButtonClickBattleTutStep.BattleResultContinue }
        OpenSkillFlipBattleTutStep { mainCardsFromGround: true }
        WaitForSkillFlipPopupStateBattleTutStep {}
        ResumeSkillFlipPopupBattleTutStep {}
        IntroUIElementBattleTutStep { type: IntroUIElementBattleTutStep.SkillFlipDrawPile }
        OpenCardInspectBattleTutStep { cardId: 78 }
        DropCardBattleTutStep { player: true; cardId: 2; isHandIndex: true }
        ChangeBallPositionBattleTutStep { playerPosition: true }
        SwapCardsBattleTutStep { from: Match.TopLeft; to: Match.TopMid }
        ChangeExhaustCardBattleTutStep { exhaust: true }
        ChangeGroundAdvancedBattleTutStep { GroundCard { slot: Match.TopMid; exhausted: true } }
        TriggerAbilityBattleTutStep { sourceId: 80 }
        CloseBattleIntroBattleTutStep {}
    )");
    // The scripted match has no hub, so these calls have no result.
    EXPECT_FALSE(ResultOf(UserProfile::Current()->BattleMakerChannel->CancelRequest()));
    EXPECT_FALSE(ResultOf(UserProfile::Current()->BattleMakerChannel->Request()));

    const QByteArray unknownCard = "ChangePlayerHandBattleTutStep { HandCard { cardId: 9999 } }";
    // The scripted match is left first, so that the next scenario starts from the home screen.
    Open("HomeMenu");
    Learn({Write("Unknown", EmptyPitch + unknownCard + End)}, Write("After", End));
    // The start itself succeeds, because the unknown card isn't met until the steps run.
    EXPECT_TRUE(ResultOf(Manager().TryStartTutorial()));
    // The scenario can't be played to its end, so it has to stop by itself and lead back to a home
    // screen at rest.
    PlayUntil([] { return !TutorialFlags::Running && HomeMenu::Instance() && UIManager::IsMenuAtRest(); });
    // The player's own profile has to be the current one again after the tutorial has given up.
    EXPECT_EQ(UserProfile::Current(), m_Player);
}

}
