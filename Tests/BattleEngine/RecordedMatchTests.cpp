/*
 * Replays matches recorded by ScriptModerator and checks three things: a battle rebuilt from its
 * full state after every step plays on like one that was never rebuilt, both clients hold the
 * moderator's view after every accepted step, and events read the same later as when they were
 * published. ClientOf drives a BattleEngineInteractor by direct calls and by gateway messages.
 * Reader keeps the text of each event at the moment it arrives.
 */
#include "Contracts/VisitEvent.h"
#include "Interactor/BattleEngineInteractor.h"
#include "RecordedMatch.h"
#include "TestBattle.h"
#include "TestGateway.h"

using namespace BattleEngine;

namespace {

const auto NoSink = std::make_shared<ScriptModerator::NoSink>();

/// A match in which little happens would prove little.
void ExpectThatEverythingHappened(const ScoreboardDto& scoreboard)
{
    const auto& [a, b] = scoreboard;
    // The sum of both sides has to be above 0, so it is enough that one player did the thing in
    // the match.
    for (const auto counter :
         {&PlayerStatsDto::HandCardDraws, &PlayerStatsDto::SkillFlipCardDraws, &PlayerStatsDto::CardDeploys,
          &PlayerStatsDto::CardMoves, &PlayerStatsDto::CardSwaps, &PlayerStatsDto::BallPasses,
          &PlayerStatsDto::AbilityTriggers, &PlayerStatsDto::Opportunities, &PlayerStatsDto::ShotBlocks,
          &PlayerStatsDto::Goals, &PlayerStatsDto::YellowCards})
        EXPECT_GT(a.*counter + b.*counter, 0);
}

/// One player's client. It takes the player's own actions, and receives all other steps as the moderator's
/// messages.
class ClientOf
{
public:
    ClientOf(int playerId, const Battle& moderator)
        : m_PlayerId(playerId),
          m_Mode(playerId == 1 ? BattleEngineMode::PlayerA : BattleEngineMode::PlayerB),
          m_Interactor(std::make_shared<BattleEngineInteractor>(QUuid(), playerId, m_Gateway, NoSink))
    {
        // The client asks for the state first, then StartMatch brings the moderator's state as
        // made for this player. Nothing here waits for the task.
        const auto state = m_Interactor->UpdateState(ConnectReason::InitialConnect);
        m_Gateway.Send("StartMatch", moderator.ToPlayerDto(m_PlayerId, m_Mode));
    }

    // The client is its own visitor, with an operator() for each kind of step.
    void Follow(const MatchStep& step) { std::visit(*this, step); }

    void operator()(const UpdateFlowRequestDto& request) { m_Gateway.Send("UpdateBattleFlow", request); }
    void operator()(const RoundStartRequestDto& request) { m_Gateway.Send("RoundStart", request); }
    void operator()(const DuelRequestDto& request) { m_Gateway.Send("RunDuel", request); }
    void operator()(const RoundEndRequestDto& request) { m_Gateway.Send("RoundEnd", request); }
    void operator()(const TurnTimeoutRequestDto& request) { m_Gateway.Send("TurnTimeout", request); }
    void operator()(const BattleFinishRequestDto& request) { m_Gateway.Send("BattleFinish", request); }

    void operator()(const DeployCardRequestDto& request)
    {
        // The player's own action goes in as a direct call with the bare card and slot, so the
        // interactor has to form the request itself. The other player's action arrives as a
        // message with the whole request.
        if (IsMine(request))
            Expect(m_Interactor->DeployCard(request.CardId, request.SlotId));
        else
            m_Gateway.Send("DeployCard", request);
    }
    void operator()(const PassTheBallRequestDto& request)
    {
        if (IsMine(request))
            Expect(m_Interactor->PassBall(request.BallReceiverCardId));
        else
            m_Gateway.Send("PassTheBall", request);
    }
    void operator()(const MoveCardRequestDto& request)
    {
        if (IsMine(request))
            Expect(m_Interactor->MoveCard(request.MoveOriginCardId, request.MoveDestinationSlotId));
        else
            m_Gateway.Send("MoveCard", request);
    }
    void operator()(const UseCardRequestDto& request)
    {
        if (IsMine(request))
            Expect(m_Interactor->UseCard(request.CardId));
        else
            m_Gateway.Send("UseCard", request);
    }
    void operator()(const EndTurnRequestDto& request)
    {
        if (IsMine(request))
            Expect(m_Interactor->EndTurn());
        else
            m_Gateway.Send("EndPlayerTurn", request);
    }

    void ExpectTheStateOf(const Battle& moderator) const
    {
        ExpectSameState(*m_Interactor->GetLocalBattleState(), moderator.ToPlayerDto(m_PlayerId, m_Mode));
    }

private:
    bool IsMine(const IPlayerRequestDto& request) const { return request.IssuerPlayerId == m_PlayerId; }
    // The task's text has to be empty, so only actions that the moderator accepted may be passed
    // to Follow.
    static void Expect(const OlvexApp::Task<QString>& accepted) { EXPECT_EQ(accepted.Result(), QString()); }

    int m_PlayerId;
    BattleEngineMode m_Mode;
    // Declared before the interactor, which is given the gateway when it is built.
    TestGateway m_Gateway;
    std::shared_ptr<BattleEngineInteractor> m_Interactor;
};

/// Reads the text of each event while it happens.
struct Reader : EventLog
{
    void PublishEvent(std::shared_ptr<IBattleEvent> event) override
    {
        // The text is taken before the event is stored, and both lists grow together, so Texts[i]
        // belongs to Events[i].
        Texts.push_back(TextOf(*event));
        if (Battle) VisitEvent(*event, [this](const auto& record) { Compare(record); });
        EventLog::PublishEvent(std::move(event));
    }

    /// Compares the record's summaries with the texts of the battle itself.
    template <class Record>
    void Compare(const Record& record) const
    {
        // Each of these blocks is compiled only for records that have the named members; others
        // pass without a check.
        if constexpr (requires { record.HandSummary; }) {
            EXPECT_EQ(record.HandSummary.ToString(), Battle->GetPlayer(record.PlayerId).Hand().ToString());
        }
        if constexpr (requires { record.PermissionsSummary; }) {
            EXPECT_EQ(record.PermissionsSummary.ToString(),
                      Battle->GetPlayer(record.PlayerId).Permissions().ToString());
        }
        if constexpr (requires { record.CardSummary, record.CardId; }) {
            EXPECT_TRUE(record.CardSummary.ToString().startsWith(QString("CardId:%1,").arg(record.CardId)));
        }
    }

    static QByteArray TextOf(IBattleEvent& event)
    {
        // Stays empty for a PerformActionEventData, so its two readings are equal.
        QByteArray text;
        // The whole states that these bring have no summary.
        if (!As<PerformActionEventData>(event))
            VisitEvent(event, [&](const auto& record) { text = OlvexApp::ToJson(record, {}); });
        return text;
    }

    std::vector<QByteArray> Texts;
    // Null until the test sets it, because the battle needs the reader first; events raised while
    // the battle is built are therefore not compared.
    BattleEngine::Battle* Battle = nullptr;
};

}

TEST(RecordedMatch, PlaysOnTheSameFromItsOwnStateAtEveryStep)
{
    for (const int seed : {1, 2}) {
        const RecordedMatch match = ScriptModerator(seed).Play(10);
        Battle battle(match.Start, NoSink);
        auto rebuilt = std::make_unique<Battle>(match.Start, NoSink);
        for (std::size_t i = 0; i < match.Steps.size(); ++i) {
            Apply(battle, match.Steps[i]);
            Apply(*rebuilt, match.Steps[i]);
            // The new battle is complete before the assignment destroys the old one. What the full
            // state leaves out is lost here, and if it matters to the rules it shows as a
            // difference in a later step.
            rebuilt = std::make_unique<Battle>(rebuilt->ToFullStateDto(), NoSink);
            SCOPED_TRACE(testing::Message() << "seed " << seed << ", step " << i);
            ExpectSameState(rebuilt->ToFullStateDto(), battle.ToFullStateDto());
            if (HasFailure()) return;
        }
        ExpectThatEverythingHappened(battle.ToFullStateDto().ScoreboardDto);
    }
}

TEST(RecordedMatch, IsSeenByBothClientsAsTheModeratorSeesIt)
{
    for (const int seed : {1, 2}) {
        const RecordedMatch match = ScriptModerator(seed).Play(10);
        Battle moderator(match.Start, NoSink);
        ClientOf sara(1, moderator);
        ClientOf omid(2, moderator);
        for (std::size_t i = 0; i < match.Steps.size(); ++i) {
            SCOPED_TRACE(testing::Message() << "seed " << seed << ", step " << i);
            // The moderator sends no message about a refused action.
            if (!Apply(moderator, match.Steps[i])) continue;
            for (ClientOf* client : {&sara, &omid}) {
                client->Follow(match.Steps[i]);
                client->ExpectTheStateOf(moderator);
            }
            if (HasFailure()) return;
        }
    }
}

TEST(RecordedMatch, IsToldAsItHappenedHoweverLateItIsRead)
{
    const RecordedMatch match = ScriptModerator(1).Play(10);
    const auto reader = std::make_shared<Reader>();
    Battle battle(match.Start, reader);
    reader->Battle = &battle;
    for (std::size_t i = 0; i < match.Steps.size(); ++i) {
        // Copied before the step, as the duel text has to end with the board from before the duel.
        const QString boardBefore = battle.Console().BoardState();
        const bool isAccepted = Apply(battle, match.Steps[i]);
        SCOPED_TRACE(i);
        if (std::holds_alternative<DuelRequestDto>(match.Steps[i])) {
            EXPECT_TRUE(battle.Console().LastDuelState().endsWith(boardBefore));
        }
        // True for steps whose type derives from IPlayerRequestDto. The board text is compared
        // only after such a step, and only when it was accepted.
        const bool isAction = std::visit(
            [](const auto& step) {
                return std::is_base_of_v<IPlayerRequestDto, std::decay_t<decltype(step)>>;
            },
            match.Steps[i]);
        if (isAccepted && isAction) {
            // A battle built afresh from the same state has to show the same board, so the console
            // may not lag behind an action.
            EXPECT_EQ(battle.Console().BoardState(),
                      Battle(battle.ToFullStateDto(), NoSink).Console().BoardState());
        }
    }

    for (std::size_t i = 0; i < reader->Events.size(); ++i) {
        // By now the battle has played on to the end, so a text that reads the live state instead
        // of the moment of the event would differ.
        EXPECT_EQ(reader->Texts[i], Reader::TextOf(*reader->Events[i]));
        // No field whose name ends in Summary may have an empty text.
        EXPECT_FALSE(reader->Texts[i].contains("Summary\":\"\"")) << reader->Texts[i].toStdString();
    }
}
