/*
 * Plays the tutorial's scripted first match. RealMatch repeats the moves with the server's
 * moderator, so that one test can compare board, statistics and score of the script with what the
 * real rules make of the same moves. A Debutant plays the pupil: the tests call it inside the
 * conditions of PlayUntil, where it taps or moves until the wanted moment comes. The other tests
 * measure the length of the match, leave it halfway and start again, and replay it from the
 * academy without gain.
 */
#include "Battle/BattleModerator.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Catalogue/Catalogue.h"
#include "Console/DebugConsoleCommands.h"
#include "Home/HomeMenu.h"
#include "LogLines.h"
#include "Manager/UIManager.h"
#include "Tutorial/AcademyPopup.h"
#include "Tutorial/Debutant.h"

using namespace BattleEngine;
using namespace testing;

namespace OlvexApp {

/// The tutorial's first match with the same cards and the same moves, but run by the server's moderator.
class RealMatch
{
public:
    RealMatch() : m_Moderator(m_Rules, Deal(), m_Clock)
    {
        // Long enough for the toss.
        Pass(60);
    }

    BattleReconnectDto State() const { return m_Moderator.StateFor(Own); }
    void Deploy(int card, int slot) { Expect(Own, m_Moderator.DeployCard(Card(Own, card, slot))); }
    void PassBall(int receiver)
    {
        EXPECT_TRUE(m_Moderator.PassTheBall(PassTheBallRequestDto(Own, receiver)));
    }

    /// Ends the player's turn. Then the opponent moves, and the fast turns begin.
    void EndTurn()
    {
        End(Own);
        // The first time the opponent deploys 27 and 18, later it moves 18 from slot 0 to slot 1
        // and deploys 17 in slot 6. These moves must be the script's, or the two matches drift
        // apart.
        if (++m_Turns == 1) {
            Expect(Other, m_Moderator.DeployCard(Card(Other, 27, 1)));
            Expect(Other, m_Moderator.DeployCard(Card(Other, 18, 0)));
        } else {
            const MoveCardRequestDto move(Other, 18, SlotOf(Other, 1));
            Expect(Other, m_Moderator.MoveCard(move));
            Expect(Other, m_Moderator.DeployCard(Card(Other, 17, 6)));
        }
        End(Other);
    }
    /// Lets time pass until the next round begins.
    void Duel()
    {
        const int round = State().CurrentFlowDto.RoundNumber;
        // Both conditions are needed: the round number must have changed, and the new round must
        // have reached the start of its normal turns. Time passes in steps of one second, so that
        // the loop stops within a second of that.
        while (State().CurrentFlowDto.RoundNumber == round ||
               State().CurrentFlowDto.BattlePhase != BattleFlowPhase::PlayerNormalTurnStart)
            Pass(1);
    }

private:
    static constexpr int Own = 1;
    static constexpr int Other = 2;

    static SlotId SlotOf(int player, int slot)
    {
        return BattleEngineHelper::ToSlotId(EMatchSlot(slot), player == Own ? TeamId::A : TeamId::B);
    }
    static DeployCardRequestDto Card(int player, int card, int slot)
    {
        return DeployCardRequestDto(player, card, SlotOf(player, slot));
    }
    static void Expect(int player, bool isAccepted) { EXPECT_TRUE(isAccepted) << "player " << player; }

    void Pass(double seconds)
    {
        m_Clock.Move(SecondsToTimeSpan(seconds));
        // One step can make another one due, so the moderator advances until Advance() returns
        // false. Pass(0) settles what is due now without moving the clock on.
        while (m_Moderator.Advance()) {
        }
    }
    void End(int player)
    {
        const int turn = m_Moderator.CurrentFlow().CurrentTurnNumber();
        EXPECT_TRUE(m_Moderator.EndPlayerTurn(EndTurnRequestDto(player, turn)));
        Pass(0);
    }

    BattleReconnectDto Deal() const
    {
        // Takes the cards in the order in which they are drawn. Drawing is from the back of the
        // deck, so the fillers go in first and the drawn cards after them in reverse: of 78, 94,
        // 87, 85, 80, 83 the 83 is pushed first and the 78 last. Filler ids start at 1006 for
        // player 1, well apart from the script's cards.
        const auto seat = [](int id, TeamId team, std::vector<int> drawn) {
            PlayerReconnectDto player;
            player.PlayerId = id;
            player.PlayerTeamId = team;
            player.IsMine = true;
            player.IsAttacker = id == Own;
            player.PlayerCardSetsReconnectDto.HandCards.Capacity = 7;
            auto& deck = player.PlayerCardSetsReconnectDto.DeckCards.Cards;
            // These cards are never drawn.
            for (int i = int(drawn.size()); i < LocalServer::Catalogue::DeckSize; ++i)
                deck.push_back({1000 * id + i, CardZone::InDeck, LocalServer::Catalogue::BattleInfo(1)});
            for (auto card = drawn.rbegin(); card != drawn.rend(); ++card)
                deck.push_back({*card, CardZone::InDeck, LocalServer::Catalogue::BattleInfo(*card)});
            return player;
        };
        BattleReconnectDto state;
        state.BattleId = QUuid::createUuid();
        state.PlayerIdA = Own;
        state.PlayerIdB = Other;
        state.BattleSettingsDto = m_Rules.Settings();
        state.CurrentFlowDto = {BattleFlowPhase::InitialToss, 1, {}};
        state.ScoreboardDto = {{.PlayerId = Own}, {.PlayerId = Other}};
        state.GeneralReconnectDto = {BoardPosition::MiddleCircle, Battle::BallIdleCarrierId, 0};
        state.PlayerReconnectDtoA = seat(Own, TeamId::A, {78, 94, 87, 85, 80, 83});
        state.PlayerReconnectDtoB = seat(Other, TeamId::B, {27, 18, 17, 34, 22, 20, 30});
        state.InitialTossDto.FirstPlayerId = Own;
        state.InitialTossDto.SecondPlayerId = Other;
        return state;
    }

    // The clock and the rules must stay above m_Moderator: its initialiser uses both, and Deal()
    // reads the settings from m_Rules.
    LocalServer::ServerClock m_Clock;
    const LocalServer::BattleRules m_Rules{LocalServer::BattleRules::DefaultSettings(), [] { return 1; }};
    LocalServer::BattleModerator m_Moderator;
    int m_Turns = 0;
};

class FirstMatchTest : public TutorialTest
{
protected:
    void PlayUntilMove(Debutant& player)
    {
        // Runs many times during one wait, so the sums of a duel go into a set, which keeps a pair
        // once however often it is seen. Two duels with equal sums would count as one.
        const auto mayMove = [&] {
            const auto* const duel = UIManager::Instance()->GetPopup<BattleSkillFlipPopup>();
            if (duel && duel->State() == BattleSkillFlipPopup::ESkillFlipPopupState::AfterResultBanner)
                m_Duels.emplace(duel->Self().Sum(), duel->Opponent().Sum());
            // Obey() is called for its effect; the && false keeps its result from ending the wait.
            // Once a move is due the left side is true and nothing more is tapped.
            return Debutant::MayMove() || (player.Obey() && false);
        };
        PlayUntil(mayMove);
        BattlePlayer::Settle();
    }
    static void Finish(Debutant& player)
    {
        PlayUntil([&] { return !TutorialFlags::Running || (player.GoOn() && false); });
    }

    /// The forces at the end of each duel, the player's first.
    std::set<std::pair<int, int>> m_Duels;
};

/// Tries what the coach hasn't asked for, as a newcomer might.
static void TryWrongMoves(Debutant& player)
{
    const BattleView& board = BattlePlayer::Board();
    BattlePlayer::PressControlR();
    const QPointF beside(20, 1000);
    if (const auto* const drop = Debutant::Waiting<WaitForCardDropBattleTutStep>()) {
        const QPointF card = BattlePlayer::PlaceInHand(drop->Id);
        // Two other slots on the own side, the opponent's slot with the same number, and a point
        // beside them all. Slots 2 and 4 must not be the wanted ones, or this would be the right
        // move.
        for (const QPointF place : {Debutant::PlaceOf(true, 2), Debutant::PlaceOf(true, 4),
                                    Debutant::PlaceOf(false, drop->Slot), beside})
            player.Player.Drag(card, place);
        for (const BattleCard* const other : board.SelfHand->Cards()) {
            if (other->InstanceId != drop->Id)
                player.Player.Drag(BattlePlayer::PlaceInHand(other->InstanceId),
                                   Debutant::PlaceOf(true, drop->Slot));
        }
    } else if (const auto* const pass = Debutant::Waiting<WaitForBallPassBattleTutStep>()) {
        for (const QPointF place : {Debutant::PlaceOf(true, 2), Debutant::PlaceOf(false, pass->Slot), beside})
            player.Player.Drag(Debutant::PlaceOfBall(), place);
    } else {
        // Here the button is the right move, so only a card and the ball are dragged, and the
        // return keeps the tap at the end from being made.
        const QPointF card = BattlePlayer::PlaceInHand(board.SelfHand->Cards().front()->InstanceId);
        player.Player.Drag(card, Debutant::PlaceOf(true, 2));
        player.Player.Drag(Debutant::PlaceOfBall(), Debutant::PlaceOf(true, 0));
        return;
    }
    player.Player.TapOn(board.UI->EndTurnButton);
}

static std::string Text(const QStringList& lines) { return lines.join(u'\n').toStdString(); }

static std::vector<QPointF> PlacesOfCards()
{
    // Cards in the hand first, then those on the own slots, the ball last. The comparison
    // afterwards is exact, so the board has to be settled before both calls.
    std::vector<QPointF> places;
    for (BattleCard* const card : BattlePlayer::Board().SelfHand->Cards())
        places.push_back(BattlePlayer::SceneAt(card->Spot()->Position()));
    for (const BattleSlot* const slot : BattlePlayer::Board().Ground->Slots(true))
        if (slot->Card()) places.push_back(BattlePlayer::SceneAt(slot->Card()->Spot()->Position()));
    places.push_back(Debutant::PlaceOfBall());
    return places;
}

/// The displays around the pitch that are visible now.
static QStringList Displays()
{
    const BattleDisplays& displays = *BattlePlayer::Board().UI;
    // The order counts: the shown names are compared as one text with the lists in the test, so
    // "button" comes before "their energy" there too.
    const std::pair<const char*, const QQuickItem*> all[] = {
        {"energy", displays.Self->EnergyAnimator->Host()},
        {"button", displays.EndTurnButton},
        {"their energy", displays.Opponent->EnergyAnimator->Host()},
        {"piles", displays.Self->DrawPileObject},
        {"round", displays.RoundChip},
        {"time", displays.Timer},
        {"surrender", displays.SurrenderButton},
    };
    QStringList shown;
    for (const auto& [name, display] : all)
        if (display->isVisible() && display->opacity() > 0) shown << name;
    return shown;
}

TEST_F(FirstMatchTest, EveryMoveIsOneOfARealMatch)
{
    // The newcomer meets each display when it is needed.
    const QStringList displays[] = {{"energy"},
                                    {"energy"},
                                    {"energy", "button"},
                                    {"energy", "their energy"},
                                    {"energy", "their energy", "piles", "round"},
                                    {"energy", "their energy", "piles", "round"},
                                    {"energy", "button", "their energy", "piles", "round"}};
    RealMatch match;
    Debutant player;
    Start();
    EXPECT_GT(BattlePlayer::Board().Ground->Depth(), 10) << "the whole stadium is seen";
    {
        const LogLines log;
        DebugConsoleCommands::Run("battle");
        EXPECT_THAT(log.Get(), ElementsAre("There is no battle."));
    }
    for (int move = 0; move < 7; ++move) {
        PlayUntilMove(player);
        EXPECT_EQ(Text(Displays()), Text(displays[move])) << "before move " << move;
        SCOPED_TRACE(CurrentStep()->Describe(Manager().CurrentRun()->StepIndex()).toStdString());
        // State() is read before the move, when both matches should have come to the same point.
        // The text must still hold after the wrong moves, which may neither change the board nor
        // leave a card or the ball out of place.
        const std::string expected = Text(BattlePlayer::Expected(match.State()));
        EXPECT_EQ(Text(BattlePlayer::Shown()), expected);
        const auto places = PlacesOfCards();
        TryWrongMoves(player);
        BattlePlayer::Settle();
        EXPECT_EQ(Text(BattlePlayer::Shown()), expected);
        EXPECT_EQ(PlacesOfCards(), places);
        ASSERT_TRUE(Debutant::MayMove());

        // The moderator is given the move first. After player.Move() the step that names the move
        // would no longer be waiting.
        if (const auto* const drop = Debutant::Waiting<WaitForCardDropBattleTutStep>()) {
            match.Deploy(drop->Id, drop->Slot);
        } else if (const auto* const pass = Debutant::Waiting<WaitForBallPassBattleTutStep>()) {
            match.PassBall(
                BattlePlayer::Board().Ground->Slots(true)[std::size_t(pass->Slot)]->Card()->InstanceId);
            // The pass of the fourth move leads into a duel without the button being pressed, so
            // the moderator's time has to run on to the next round here. The second duel follows
            // after the loop.
            if (move == 3) match.Duel();
        } else {
            match.EndTurn();
        }
        player.Move();
        Frames::Step(0);
        EXPECT_FALSE(Debutant::MayMove()) << "the right move has been made";
    }
    match.Duel();
    PlayUntilMove(player);
    EXPECT_THAT(m_Duels, ElementsAre(Pair(7, 4), Pair(9, 8)));
    const QPointF goal = BattlePlayer::SceneAt(BattlePlayer::Board().Ground->GoalOf(true)->Position());
    EXPECT_LT(QLineF(Debutant::PlaceOfBall(), goal).length(), 30) << "the ball stays in the net";
    const auto* const result = UIManager::Instance()->GetPopup<BattleEndPopup>();
    const auto& [own, other] = match.State().ScoreboardDto;
    // The popup's lines must come in this same order, since the two lists are compared position by
    // position.
    const auto numbers = [](const PlayerStatsDto& stats) {
        return QList{stats.Opportunities, stats.ShotBlocks, stats.CardDeploys,
                     stats.CardMoves,     stats.BallPasses, stats.AbilityTriggers};
    };
    QList<int> ownShown, otherShown;
    for (const QVariant& line : result->property("stats").toList()) {
        ownShown << line.toMap()["self"].toInt();
        otherShown << line.toMap()["opponent"].toInt();
    }
    EXPECT_EQ(ownShown, numbers(own));
    EXPECT_EQ(otherShown, numbers(other));
    EXPECT_EQ(own.GoalScorerCardIds, std::vector{80});
    const QVariantList players = result->property("players").toList();
    EXPECT_EQ(players[0].toMap()["score"].toInt(), own.Goals);
    EXPECT_EQ(players[1].toMap()["score"].toInt(), other.Goals);
    EXPECT_THAT(result->property("rewards").toList(), IsEmpty());
}

TEST_F(FirstMatchTest, TakesTwoToThreeMinutes)
{
    Debutant player;
    Start();
    const double start = Frames::Time();
    double due = 0;
    std::optional<double> firstMove;
    const auto play = [&] {
        if (!TutorialFlags::Running) return true;
        const bool isAsked = Debutant::MayMove() || Overlay().Dialogue->TakesTap() ||
                             IsActiveSelf(Overlay().SkipOfferDialogue);
        // Stands for the time a newcomer takes: 8 seconds while the coach talks and 4 more to make
        // a move, so 12 for both. A due of 0 means that no wait is running, and it is set back to
        // 0 before GoOn().
        if (isAsked && due == 0)
            due = Frames::Time() + (IsCoachTalking() ? 8 : 0) + (Debutant::MayMove() ? 4 : 0);
        if (isAsked && Debutant::MayMove() && !firstMove) firstMove = Frames::Time() - start;
        if (!isAsked || Frames::Time() < due) return false;
        due = 0;
        player.GoOn();
        return false;
    };
    const LifeGuard match = LifeGuard::Of(Manager().CurrentRun());
    PlayUntil([&] { return play() || match.IsGone(); });
    const double length = Frames::Time() - start;
    EXPECT_LT(*firstMove, 10);
    EXPECT_GT(length, 120);
    EXPECT_LT(length, 180);
    RecordProperty("Seconds", int(length));
}

TEST_F(FirstMatchTest, GoesOnAfterTheGameWasKilled)
{
    Debutant player;
    Start();
    // Plays on until the saved progress names the second round, the point from which the match
    // should be taken up again.
    const auto hasStar = [&] {
        return Saved(TutorialManager::ProgressKey).endsWith("SecondRound") || (player.GoOn() && false);
    };
    PlayUntil(hasStar);
    BattlePlayer::Settle();
    const std::string board = Text(BattlePlayer::Shown());

    // Leaving for the home menu stands for the killed game. The next Start() must bring back the
    // board as it was noted above.
    Open("HomeMenu");
    Manager().Skip = false;
    Start();
    EXPECT_EQ(Text(BattlePlayer::Shown()), board);
    PlayUntil([&] { return BattlePlayer::IsOver() || (player.GoOn() && false); });

    Open("HomeMenu");
    Manager().Skip = false;
    Start();
    EXPECT_EQ(Menu(), "HomeMenu") << "nobody has to win twice";
}

TEST_F(FirstMatchTest, CanBePlayedOnceMoreForNothing)
{
    // With 300 trophies to begin with, a loss would show as well as a gain. The wallet is compared
    // as JSON, which covers its values in one go.
    Server.Give({.UserId = m_Player->Id(), .Scores = {{ERoadType::Trophy, 300}}});
    ResultOf(m_Player->Economy->FetchTrophyRoad());
    const int trophies = m_Player->Economy->TrophyRoad->UserCurrentScore;
    const QByteArray wallet = ToJson(*m_Player->Economy->Wallet, {});
    HomeMenu::Instance()->AcademyButton()->Press();
    Frames::Step(0);
    auto* const academy = Popup<AcademyPopup>();
    static_cast<BaseButton*>(academy->property("container").value<QQuickItem*>()->childItems().front())
        ->Press();
    Debutant player;
    PlayUntil(&IsTaught);
    Finish(player);
    PlayUntil([] { return HomeMenu::Instance() && UIManager::IsMenuAtRest(); });
    EXPECT_EQ(UserProfile::Current(), m_Player);
    EXPECT_EQ(m_Player->Economy->TrophyRoad->UserCurrentScore, trophies);
    EXPECT_EQ(ToJson(*m_Player->Economy->Wallet, {}), wallet);
    EXPECT_EQ(Saved(TutorialManager::ProgressKey), "");
}

}
