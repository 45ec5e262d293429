/*
 * Runs battles between the screen and a moderator in the same process, and checks how soon turns,
 * results, the intro and the waiting sign appear. Deal builds a moderator, a simple opponent and a
 * gateway, then connects an interactor through that gateway. Pass moves the server's clock, lets
 * moderator and opponent act, and only then steps the client's frames, so the tests count
 * simulated seconds. Play and two of the tests hand the dealt match to the battle menu's Setup,
 * while the scenario test opens it through Init and steps the frames alone.
 */
#include "Account/UserProfileDouble.h"
#include "Battle/BattleEvent.h"
#include "Battle/BattleRunnerChannel.h"
#include "Battle/BattleTest.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/End/BattleEndPopup.h"
#include "Battle/Intro/BattleIntroPopup.h"
#include "Battle/MadeUpDuel.h"
#include "Battle/SimpleOpponent.h"
#include "Catalogue/Catalogue.h"
#include "EventHub.h"
#include "Interactor/BattleEngineInteractor.h"
#include "TutorialFlags.h"

#include <random>

using namespace testing;
using namespace BattleEngine;

namespace OlvexApp {

/// The envelope of the moderator's messages.
struct NumberedMessage
{
    int SequenceId = 0;
    // Left as raw JSON, since the type depends on the message and is known only to its handler.
    RawJson Data{};
};
// Lists the members for the JSON conversion, so a field added to the struct has to be named here
// as well.
BOOST_DESCRIBE_STRUCT(NumberedMessage, (), (SequenceId, Data))

/// The connection to a moderator in the same process, whose clock moves only with the test.
class InProcessGateway : public IBattleModeratorGateway
{
public:
    InProcessGateway(LocalServer::BattleModerator& moderator) : m_Moderator(moderator)
    {
        // The names must be those the client gives to InvokeAsync: one that isn't taken here
        // reaches no moderator and gets an empty answer. Connect is handled apart, since it
        // returns a result and needs a way back for messages.
        Take("DeployCard", &LocalServer::BattleModerator::DeployCard);
        Take("PassTheBall", &LocalServer::BattleModerator::PassTheBall);
        Take("MoveCard", &LocalServer::BattleModerator::MoveCard);
        Take("UseCard", &LocalServer::BattleModerator::UseCard);
        Take("EndPlayerTurn", &LocalServer::BattleModerator::EndPlayerTurn);
    }

    Event<>& ConnectionInterrupted() override { return m_Interrupted; }

    Subscription On(const QString& method, MessageHandler handler) override
    {
        (*m_Handlers)[method] = std::move(handler);
        // A name holds one handler, so subscribing again replaces the earlier one.
        return {nullptr, [handlers = m_Handlers, method](void*) { handlers->remove(method); }};
    }

    Task<RawJson> InvokeAsync(QString method, std::vector<RawJson> args) override
    {
        if (method == "Connect") {
            // The handler is looked up when the message comes, and as a copy, so it may
            // unsubscribe itself while it runs. A message without a handler is dropped.
            const auto tell = [this](const QString& message, const RawJson& envelope) {
                const auto content = FromJson<NumberedMessage>(envelope, HubJson).Data;
                if (const MessageHandler handler = m_Handlers->value(message)) handler(content);
            };
            // The request is the second argument; the first isn't looked at. The callback points
            // to this gateway and goes to the moderator along with m_Life, which ends with the
            // gateway.
            const auto result =
                m_Moderator.Connect(FromJson<ConnectRequestDto>(args.at(1), HubJson), {&m_Life, tell});
            co_return RawJson(ToJson(result, HubJson));
        }
        if (m_Methods.contains(method)) m_Methods[method](args.at(1));
        co_return RawJson();
    }

private:
    struct Life : Mortal
    {};

    template <class Request>
    void Take(const QString& method, bool (LocalServer::BattleModerator::*act)(const Request&))
    {
        // Request is deduced from the member pointer, so the JSON is parsed into the type this
        // method expects. Its bool is dropped, and the caller gets the same empty answer either
        // way.
        m_Methods[method] = [&moderator = m_Moderator, act](const RawJson& request) {
            (moderator.*act)(FromJson<Request>(request, HubJson));
        };
    }

    LocalServer::BattleModerator& m_Moderator;
    Life m_Life;
    using Handlers = QHash<QString, MessageHandler>;

    /// Shared, since screens may unsubscribe after this object is gone.
    const std::shared_ptr<Handlers> m_Handlers = std::make_shared<Handlers>();
    QHash<QString, std::function<void(const RawJson&)>> m_Methods;
    Event<> m_Interrupted;
};

class BattleTimingTest : public BattleTest
{
protected:
    /// For the moderator and the client alike.
    void Pass(double seconds)
    {
        // The server goes first, so the frames that follow can already show what it sent. The
        // opponent advances only when the moderator returns false, and the loop goes on until both
        // do, since one's action may give the other something to do.
        m_Clock.Move(SecondsToTimeSpan(seconds));
        while (m_Moderator->Advance() || m_Opponent->Advance()) {
        }
        Frames::Step(seconds);
    }

    MatchStartEvent Deal(int seed,
                         const BattleSettingsDto& settings = LocalServer::BattleRules::DefaultSettings())
    {
        // Since the last match, only the client's clock has run on.
        m_Clock.Move(m_Player->ServerTime() - m_Clock.Now());
        // Seeded by the match alone, so the same numbers come again in each run. The shift below
        // drops one of 32 bits: the largest value, 4294967295, becomes 2147483647, which still
        // fits an int without turning negative.
        std::mt19937 random(unsigned(seed) + 1);
        const LocalServer::BattleRules rules(settings, [&] { return int(random() >> 1); });
        const int me = m_Player->Id();
        const auto deck = LocalServer::Catalogue::StarterDeck(seed);
        // Both sides get the same deck. The opponent has the id -1, under which SimpleOpponent
        // plays below.
        m_Moderator.emplace(rules, rules.Deal({.PlayerId = me, .Deck = deck}, {.PlayerId = -1, .Deck = deck}),
                            m_Clock);
        m_Opponent.emplace(*m_Moderator, -1, m_Clock, 1.5);
        m_Line.emplace(*m_Moderator);
        const auto queue = std::make_shared<BattleEventQueue>();
        const auto battle = std::make_shared<BattleEngineInteractor>(
            m_Moderator->BattleId(), me, *m_Line, std::make_shared<BattleEngineEventRelay>());
        return {ResultOf(battle->UpdateState(ConnectReason::InitialConnect)), battle, queue};
    }

    /// In seconds.
    struct Delays
    {
        /// The longest time from the start of the player's turn on the server until the screen let them act.
        /// None if they never could.
        std::optional<double> Turn;
        /// From the goal that ended the match until the result. 0 if the match ended without a goal.
        double Result = 0;
    };

    /// Plays one match.
    Delays Play(int seed)
    {
        const MatchStartEvent match = Deal(seed);
        const auto& battle = match.Battle;
        const int me = m_Player->Id();
        const int goalsToWin = match.InitData->BattleSettingsDto.GoalsToWin;
        UIManager::Instance()->SetMenu("BattleMenu", false);
        static_cast<IBattleStage*>(BattleMenu::Instance())->Setup(match);

        // The handler writes to a local variable, so its subscription is tied to an object that
        // ends with this function.
        const QObject life;
        DuelCompletedEventData duel;
        EventHub<DuelCompletedEventData>::Subscribe({&life, [&](const auto& data) { duel = data; }});
        std::optional<std::pair<int, int>> totals;
        Delays delays;
        int goals = 0;
        DateTime lastGoal, lastTurn;
        const auto isOver = [] { return UIManager::Instance()->IsPopupOpen<BattleEndPopup>(); };
        // Gives up after 1200 simulated seconds, so a match that never ends fails the check below
        // instead of running on.
        for (double time = 0; time < 1200 && !isOver(); time += 0.1) {
            Pass(0.1);
            const auto [own, others] = std::pair(Board().UI->Self->Score(), Board().UI->Opponent->Score());
            // A changed sum marks a goal by either side: from 1:0 to 1:1 it goes from 1 to 2.
            if (std::exchange(goals, own + others) != own + others) lastGoal = m_Clock.Now();
            // Written again in each step after the deciding goal, so the value that stays is from
            // the step in which the result opened.
            if (std::max(own, others) == goalsToWin) delays.Result = TotalSeconds(m_Clock.Now() - lastGoal);
            // Keeps the latest totals while the popup is open. In the first step without it,
            // exchange hands them out and empties them, so each duel is compared with its event
            // only once.
            if (const auto* const popup = Popup<BattleSkillFlipPopup>()) {
                totals = {popup->Self().Sum(), popup->Opponent().Sum()};
            } else if (const auto last = std::exchange(totals, {})) {
                // The popup tells the player from the opponent, the event the attacker from the
                // defender, so the pair is swapped when the player defends.
                const bool attacks = duel.AttackerPlayerId == me;
                EXPECT_EQ(attacks ? last->first : last->second, duel.AttackerFinalForce);
                EXPECT_EQ(attacks ? last->second : last->first, duel.DefenderFinalForce);
            }
            const auto turn = battle->GetLocalBattleState()->CurrentFlowDto.TurnInfo;
            // The state may name the player before the board lets them act, so the delay runs
            // until both agree.
            if (!turn || turn->CurrentPlayerId != me || !Board().IsMyTurn()) continue;
            // The start time is new only in the first such step of a turn, so the player's later
            // actions don't lengthen the delay.
            if (std::exchange(lastTurn, turn->CurrentTurnStartTime) != turn->CurrentTurnStartTime)
                delays.Turn = std::max(delays.Turn.value_or(0),
                                       TotalSeconds(m_Clock.Now() - turn->CurrentTurnStartTime));
            Perform(*battle);
        }
        EXPECT_TRUE(isOver());
        UIManager::Instance()->ClearPopupStack();
        battle->Dispose();
        UIManager::Instance()->SetMenu("HomeMenu", false);
        // Steps the client alone, which leaves the moderator's clock behind until the next Deal.
        Settle();
        return delays;
    }

    // Acts through the interactor instead of by touches, one action per call and without waiting
    // for the answer. No action means the turn ends. The last branch takes what is left for a
    // UseCardRequestDto, and std::get throws if it is another kind.
    static void Perform(IBattleEngineInteractor& battle)
    {
        const auto action = LocalServer::NextAction(*battle.Player(), *battle.Opponent());
        if (!action) return FireAndForget(battle.EndTurn());
        if (const auto* deploy = std::get_if<DeployCardRequestDto>(&*action))
            FireAndForget(battle.DeployCard(deploy->CardId, deploy->SlotId));
        else if (const auto* pass = std::get_if<PassTheBallRequestDto>(&*action))
            FireAndForget(battle.PassBall(pass->BallReceiverCardId));
        else if (const auto* move = std::get_if<MoveCardRequestDto>(&*action))
            FireAndForget(battle.MoveCard(move->MoveOriginCardId, move->MoveDestinationSlotId));
        else
            FireAndForget(battle.UseCard(std::get<UseCardRequestDto>(*action).CardId));
    }

    const HandClock m_FrameClock;
    // Starts at what the client takes for the server's time, so a turn's start time means the same
    // on both sides.
    LocalServer::ServerClock m_Clock{m_Player->ServerTime()};
    std::optional<LocalServer::BattleModerator> m_Moderator;
    // This and the gateway are built on the moderator, so they are declared after it and destroyed
    // before it.
    std::optional<LocalServer::SimpleOpponent> m_Opponent;
    std::optional<InProcessGateway> m_Line;
};

TEST_F(BattleTimingTest, NoTurnAndNoResultIsShownLate)
{
    std::vector<double> results;
    for (int seed = 0; seed < 10; ++seed) {
        const Delays delays = Play(seed);
        // Optional fails as well if the player never got to act.
        EXPECT_THAT(delays.Turn, Optional(Le(3))) << seed;
        results.push_back(delays.Result);
    }
    // A 0 stands for a match that no goal ended, so one larger value is needed to show that a
    // delay was measured at all.
    EXPECT_THAT(results, AllOf(Each(Le(3)), Contains(Gt(0))));
}

TEST_F(BattleTimingTest, TheIntroHurriesOnceTheRoundHasBegun)
{
    BattleSettingsDto settings = LocalServer::BattleRules::DefaultSettings();
    // With a toss time of 3, the intro is gone after about 4.2 seconds instead of 5.8. The
    // tolerance of 0.15 is three steps.
    for (const auto& [toss, end] : {std::pair(settings.ClientWaitTimes.InitialTossTime, 5.8), {3, 4.2}}) {
        settings.ClientWaitTimes.InitialTossTime = toss;
        const MatchStartEvent match = Deal(1, settings);
        UIManager::Instance()->SetMenu("BattleMenu", false);
        static_cast<IBattleStage*>(BattleMenu::Instance())->Setup(match);
        double time = 0;
        for (; Popup<BattleIntroPopup>(); time += 0.05) Pass(0.05);
        EXPECT_NEAR(time, end, 0.15) << toss;
        match.Battle->Dispose();
    }
}

TEST_F(BattleTimingTest, TellsAPlayerWhoWaitsForTheOpponent)
{
    BattleSettingsDto settings = LocalServer::BattleRules::DefaultSettings();
    const auto usual = settings.ClientWaitTimes.InitialTossTime;
    for (const auto& [start, isScripted, isTold] :
         {std::tuple(usual, false, false), {19, false, true}, {19, true, false}}) {
        SCOPED_TRACE(isScripted ? "a lesson" : isTold ? "a late opponent" : "a usual start");
        TutorialFlags::Running = isScripted;
        settings.ClientWaitTimes.InitialTossTime = start;
        const MatchStartEvent match = Deal(1, settings);
        UIManager::Instance()->SetMenu("BattleMenu", false);
        auto& stage = static_cast<IBattleStage&>(*BattleMenu::Instance());
        stage.Setup(match);
        const QQuickItem* const sign = Part(&Board(), "Waiting");
        const auto isSeen = [sign] { return sign->isVisible() && sign->opacity() > 0; };
        double time = 0;
        // The time runs on between calls. With a start at 19, the first call covers 0 to 15 and
        // the second 15 to 18.5, and one step that shows the sign is enough.
        const auto isSeenUntil = [&](double end) {
            bool wasSeen = false;
            for (; time < end; time += 0.1) {
                Pass(0.1);
                wasSeen |= isSeen();
            }
            return wasSeen;
        };
        EXPECT_EQ(isSeenUntil(start - 4), isTold);
        stage.ShowDisconnection(true);
        EXPECT_FALSE(isSeen()) << "it is the player's own connection";
        stage.ShowDisconnection(false);
        EXPECT_EQ(isSeenUntil(start - 0.5), isTold);
        // Carries the match past its start, from 18.5 to 19.5, without being counted in the time.
        Pass(1);
        EXPECT_FALSE(isSeenUntil(start + 5)) << "the cards are dealt";
        match.Battle->Dispose();
    }
    // The flag is global, and later tests would run as lessons.
    TutorialFlags::Running = false;
}

/// As the tutorial plays it, without a server that knows the match.
TEST_F(BattleTimingTest, AScenarioHoldsADuelWhereItLikes)
{
    const UserProfile::UserProfileDouble player(
        m_Player, std::make_shared<BattleMakerChannel>(),
        std::make_shared<BattleRunnerChannel>(QStringLiteral("http://127.0.0.1:1/battle")));
    BattleMenu::Open(false)->Init(Deal(1));
    EXPECT_TRUE(Popup<BattleIntroPopup>());
    // Unlike Pass, this leaves the moderator's clock where it is.
    const auto watch = [](double seconds) {
        for (double time = 0; time < seconds; time += 0.05) Frames::Step(0.05);
    };
    watch(15);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    EXPECT_FALSE(IsActiveSelf(Board().UI->Disconnection));

    TutorialFlags::Running = true;
    TutorialFlags::SkillFlipStatesToPause = {
        int(BattleSkillFlipPopup::ESkillFlipPopupState::PlayerCardDrawAssistAdded)};
    bool isOver = false;
    auto* const duel =
        BattleSkillFlipPopup::Open(MadeUpDuel::LostAttack(), &Board(), {}, [&] { isOver = true; });
    watch(15);
    EXPECT_FALSE(isOver);
    // Held at 10:9, with the opponent's step to 11 still to come.
    EXPECT_EQ(duel->Self().Sum(), 10);
    EXPECT_EQ(duel->Opponent().Sum(), 9);
    // Only the pause has kept the duel open, so it now runs to its end.
    duel->StateTween.SetPaused(false);
    watch(15);
    EXPECT_TRUE(isOver);
    TutorialFlags::Running = false;
    TutorialFlags::SkillFlipStatesToPause.clear();
}

}
