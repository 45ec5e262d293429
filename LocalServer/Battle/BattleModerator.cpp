#include "Battle/BattleModerator.h"

#include "Interactor/IBattleModeratorGateway.h"
#include "Json.h"
#include "Log.h"

using namespace BattleEngine;
using namespace OlvexApp;

namespace LocalServer {

namespace {

/// A message to a client. The numbers have no gap, so that the client notices a lost one.
struct ServerMessage
{
    int SequenceId = 0;
    RawJson Data{};
};
BOOST_DESCRIBE_STRUCT(ServerMessage, (), (SequenceId, Data))

struct NoAudience : IEventPublisher
{
    void PublishEvent(std::shared_ptr<IBattleEvent>) override {}
};

bool IsAccepted(bool result) { return result; }
bool IsAccepted(const ActionResult& result) { return result.Success; }

constexpr int TurnsOfARound = 4;
constexpr auto Remembered = std::chrono::minutes(1);

}

BattleModerator::BattleModerator(const BattleRules& rules, const BattleReconnectDto& start,
                                 const ServerClock& clock, Cashier pay,
                                 std::shared_ptr<IEventPublisher> audience)
    : m_Rules(rules),
      m_Clock(clock),
      m_Pay(std::move(pay)),
      m_BattleId(start.BattleId),
      m_Battle(std::make_shared<Battle>(start, audience ? audience : std::make_shared<NoAudience>())),
      m_Seats{Seat{start.PlayerIdA, BattleEngineMode::PlayerA},
              Seat{start.PlayerIdB, BattleEngineMode::PlayerB}},
      m_AttackerId(start.InitialTossDto.FirstPlayerId)
{
    Then(&BattleModerator::StartRound, m_Rules.Settings().JoinedLockWaitSeconds);
}

bool BattleModerator::IsForgotten() const { return IsOver() && m_Clock.Now() > m_NextStepTime + Remembered; }

PlayerPossibleActions BattleModerator::PossibleActions(int playerId) const
{
    return PlayerPossibleActions({m_Battle, &m_Battle->GetPlayer(playerId)});
}

BattleReconnectDto BattleModerator::StateFor(int playerId) const
{
    const bool isA = playerId == m_Seats[0].PlayerId;
    return m_Battle->ToPlayerDto(playerId, isA ? BattleEngineMode::PlayerA : BattleEngineMode::PlayerB);
}

// Time

void BattleModerator::Then(Step step, double seconds)
{
    m_NextStep = step;
    m_NextStepTime = m_Clock.Now() + SecondsToTimeSpan(seconds);
}

bool BattleModerator::Advance()
{
    if (!m_NextStep || m_Clock.Now() < m_NextStepTime) return false;
    StopOnFault([this] { (this->*std::exchange(m_NextStep, nullptr))(); });
    return true;
}

/// If the rules throw in the middle of a change, ends the battle, so that both players can leave it.
template <class Action>
void BattleModerator::StopOnFault(Action action)
{
    try {
        action();
    } catch (...) {
        Log::Error(u"[Moderator] Battle %1 is stopped: %2"_qs.arg(m_BattleId.toString(QUuid::WithoutBraces),
                                                                  Log::CurrentExceptionText()));
        if (!IsOver()) Finish(BattleResultDto::EndedByForceStop());
    }
}

// The course of a battle

void BattleModerator::StartRound()
{
    ++m_Round;
    m_TurnOfRound = 0;
    GoTo(BattleFlowPhase::RoundStart);
    Decide("RoundStart",
           m_Rules.StartRound(m_Round, m_Battle->GetPlayer(m_AttackerId), m_Battle->BoardPosition()),
           &Battle::RoundStart);
    Then(&BattleModerator::StartTurn);
}

/// Attacker and defender have a normal turn each, then a fast one each.
void BattleModerator::StartTurn()
{
    const BattleSettingsDto& settings = m_Rules.Settings();
    const bool isAttackersTurn = m_TurnOfRound % 2 == 0;
    const bool isFast = m_TurnOfRound >= 2;
    m_HasActedThisTurn = false;

    TurnInfo turn;
    turn.CurrentPlayerId = isAttackersTurn ? m_AttackerId : OpponentOf(m_AttackerId);
    turn.CurrentTurnNumber = ++m_TurnNumber;
    turn.CurrentTurnTotalTime = isFast ? settings.FastTurnTimeoutSeconds : settings.TurnTimeoutSeconds;
    turn.CurrentTurnStartTime = m_Clock.Now();

    const auto phase = isFast ? BattleFlowPhase::PlayerFastTurnStart : BattleFlowPhase::PlayerNormalTurnStart;
    // `CanPlay` is false before the turn has begun.
    m_Battle->UpdateFlow({phase, m_Round, turn});
    turn.IsNoAction = !CanPlay(turn.CurrentPlayerId);
    GoTo(phase, turn);
    const int buffer = isFast ? settings.FastTurnTimeoutBufferSeconds : settings.TurnTimeoutBufferSeconds;
    Then(&BattleModerator::TimeOutTurn,
         turn.IsNoAction ? settings.FastTurnNoActionTimeoutSeconds : turn.CurrentTurnTotalTime + buffer);
}

/// `CanPerformAnyActionThisTurn` is also true for a goalkeeper, who has nowhere to go, and for an exhausted
/// card with the ball, which can't pass it.
bool BattleModerator::CanPlay(int playerId) const
{
    const PlayerPossibleActions player = PossibleActions(playerId);
    const auto canMove = [&](int card) { return !player.GetPossibleMoveDestinationSlotIds(card).empty(); };
    const auto canPass = [&] {
        return player.GetIsBallPassable() &&
               !player.GetDeployedCardDto(player.FindTheBall()->BallCarrierId)->IsExhausted;
    };
    return !player.GetDeployableCardIds().empty() || !player.GetUsableCardIds().empty() ||
           std::ranges::any_of(player.GetMovableCardIds(), canMove) || canPass();
}

void BattleModerator::TimeOutTurn()
{
    TurnInfo turn = *CurrentFlow().CurrentTurnInfo();
    const bool isFast = CurrentFlow().IsFastTurn();

    TurnTimeoutRequestDto timeout(turn.CurrentPlayerId);
    timeout.EndingTurnNumber = turn.CurrentTurnNumber;
    timeout.IsFastTurn = isFast;
    timeout.TurnTotalTime = turn.CurrentTurnTotalTime;
    timeout.TurnStartTime = turn.CurrentTurnStartTime;
    timeout.IsFastTurnNoAction = isFast && turn.IsNoAction;
    timeout.ReceivedYellowCard = !turn.IsNoAction && BattleRules::IsBooked(isFast, m_HasActedThisTurn);
    Decide("TurnTimeout", timeout, &Battle::PlayerTimeoutCurrentPlayerTurnSimulation);

    turn.IsFinished = true;
    GoTo(isFast ? BattleFlowPhase::PlayerFastTurnEnd : BattleFlowPhase::PlayerNormalTurnEnd, turn);
    if (const auto result = ResultAfter(m_Round - 1); result.HasEnded)
        Finish(result);
    else
        EndTurn();
}

void BattleModerator::EndTurn()
{
    ++m_TurnOfRound;
    Then(m_TurnOfRound < TurnsOfARound ? &BattleModerator::StartTurn : &BattleModerator::RunDuel);
}

void BattleModerator::RunDuel()
{
    GoTo(BattleFlowPhase::DuelStart);
    m_Duel = m_Rules.DecideDuel(m_Round, m_Battle->GetPlayer(m_AttackerId));
    Decide("RunDuel", m_Duel, &Battle::PlayerCreateDuelSimulation);

    const bool isGoal = BattleRules::EndRound(m_Duel, m_Battle->BoardPosition()).IsGoalScored;
    Then(&BattleModerator::EndRound,
         m_Duel.DuelWaitTime + (isGoal ? m_Rules.Settings().ClientWaitTimes.GoalScoreTime : 0));
}

void BattleModerator::EndRound()
{
    RoundEndRequestDto end = BattleRules::EndRound(m_Duel, m_Battle->BoardPosition());
    end.IsMatchFinished = ResultAfter(m_Round).HasEnded;
    // The result follows the celebration at once, without a new kick-off.
    if (end.IsGoalScored && end.IsMatchFinished) return ConcludeBattle();
    GoTo(BattleFlowPhase::RoundEnd);
    Decide("RoundEnd", end, &Battle::RoundEnd);
    m_AttackerId = BattleRules::NextAttacker(m_Duel, end);
    Then(end.IsMatchFinished ? &BattleModerator::ConcludeBattle : &BattleModerator::StartRound,
         m_Rules.Settings().ClientWaitTimes.RoundEndTime);
}

void BattleModerator::ConcludeBattle() { Finish(ResultAfter(m_Round)); }

void BattleModerator::Finish(const BattleResultDto& result)
{
    GoTo(BattleFlowPhase::BattleResult);
    Then(nullptr);
    const BattleReconnectDto state = m_Battle->ToFullStateDto();
    m_Finish = {result, state.ScoreboardDto.PlayerStatsDtoA, state.ScoreboardDto.PlayerStatsDtoB,
                state.PlayerReconnectDtoA.BattleRewardPrediction,
                state.PlayerReconnectDtoB.BattleRewardPrediction};
    if (m_Pay) m_Pay(*m_Finish);
    Decide("BattleFinish", *m_Finish, &Battle::FinishTheBattle);
}

BattleResultDto BattleModerator::ResultAfter(int rounds) const
{
    return m_Rules.ResultAfter(rounds, m_Battle->ToFullStateDto().ScoreboardDto);
}

// The players

MatchStartResult BattleModerator::Connect(const ConnectRequestDto& request, MessageSender sender)
{
    Seat& seat = SeatOf(request.IssuerPlayerId);
    seat.Client = std::move(sender);
    Tell(seat, "StartMatch", StateFor(seat.PlayerId));
    // The client may have missed the result while it was disconnected. One that only checks its state
    // connects again if the state differs or a message is missing, and gets the result then.
    if (m_Finish && request.ConnectReason != ConnectReason::StateChecking)
        Tell(seat, "BattleFinish", *m_Finish);

    const bool isLastToCome = !std::exchange(seat.HasConnected, true) && m_Round == 0 &&
                              std::ranges::all_of(m_Seats, &Seat::HasConnected);
    if (isLastToCome) {
        const DateTime latest = m_NextStepTime;
        Then(&BattleModerator::StartRound, m_Rules.Settings().ClientWaitTimes.InitialTossTime);
        m_NextStepTime = std::min(m_NextStepTime, latest);
    }
    return MatchStartResult::Success;
}

template <class Request, class Result>
bool BattleModerator::Play(const QString& message, Request request, Result (Battle::*action)(const Request&))
{
    if (IsOver()) return false;
    bool isAccepted = false;
    StopOnFault([&] {
        const Result result = (*m_Battle.*action)(request);
        isAccepted = IsAccepted(result);
        if (!isAccepted) {
            Tell(SeatOf(request.IssuerPlayerId), "ForceReconnect",
                 ForceReconnectRequestDto(request.IssuerPlayerId));
            return;
        }
        // The opponent doesn't know this card yet.
        if constexpr (std::is_same_v<Request, DeployCardRequestDto>) request.CardInfoDto = result.CardInfoDto;
        Tell(SeatOf(OpponentOf(request.IssuerPlayerId)), message, request);
        m_HasActedThisTurn = true;
        if (!CurrentFlow().IsTurnRunning()) EndTurn();
    });
    return isAccepted;
}

bool BattleModerator::DeployCard(const DeployCardRequestDto& request)
{
    return Play("DeployCard", request, &Battle::TryDeployACard);
}

bool BattleModerator::PassTheBall(const PassTheBallRequestDto& request)
{
    return Play("PassTheBall", request, &Battle::TryPassTheBall);
}

bool BattleModerator::MoveCard(const MoveCardRequestDto& request)
{
    return Play("MoveCard", request, &Battle::TryMoveCard);
}

bool BattleModerator::UseCard(const UseCardRequestDto& request)
{
    return Play("UseCard", request, &Battle::TryUseCard);
}

bool BattleModerator::EndPlayerTurn(const EndTurnRequestDto& request)
{
    return Play("EndPlayerTurn", request, &Battle::TryEndPlayerTurn);
}

void BattleModerator::Surrender(const SurrenderRequestDto& request)
{
    if (IsOver()) return;
    const bool isA = request.IssuerPlayerId == m_Seats[0].PlayerId;
    Finish(BattleResultDto::EndedBySurrender(isA ? BattleResultType::PlayerBWins
                                                 : BattleResultType::PlayerAWins));
}

// Messages

template <class Record, class Result>
void BattleModerator::Decide(const QString& message, const Record& record,
                             Result (Battle::*decision)(const Record&))
{
    (*m_Battle.*decision)(record);
    for (Seat& seat : m_Seats) Tell(seat, message, record);
}

void BattleModerator::GoTo(BattleFlowPhase phase, std::optional<TurnInfo> turn)
{
    Decide("UpdateBattleFlow", UpdateFlowRequestDto{phase, m_Round, std::move(turn)}, &Battle::UpdateFlow);
}

/// Sends nothing to a player who isn't connected: on return they get the full state.
template <class Record>
void BattleModerator::Tell(Seat& seat, const QString& message, const Record& record)
{
    if (!seat.Client || seat.Client.IsGone()) return;
    const ServerMessage envelope{++seat.LastMessageId, RawJson(ToJson(record, HubJson))};
    seat.Client(message, RawJson(ToJson(envelope, HubJson)));
}

BattleModerator::Seat& BattleModerator::SeatOf(int playerId)
{
    return playerId == m_Seats[0].PlayerId ? m_Seats[0] : m_Seats[1];
}

}
