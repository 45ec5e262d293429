#pragma once

#include "Battle/BattleRules.h"
#include "Handler.h"
#include "RawJson.h"
#include "Rules/PlayerPossibleActions.h"
#include "ServerClock.h"

#include <array>
#include <functional>

namespace LocalServer {

/// Runs one battle. Its own `Battle` has the only true state: each decision is applied there first, and then
/// sent to both clients, which apply it, too. Its owner has to call `Advance` regularly, as `Battles` does.
class BattleModerator
{
public:
    /// Sends a message to one player. Takes its name and its contents.
    using MessageSender = OlvexApp::Handler<const QString&, const OlvexApp::RawJson&>;

    /// Pays the rewards of a finished battle, before its players get the result.
    using Cashier = std::function<void(BattleEngine::BattleFinishRequestDto&)>;

    /// `audience` receives every event, with all hidden cards.
    BattleModerator(const BattleRules& rules, const BattleEngine::BattleReconnectDto& start,
                    const ServerClock& clock, Cashier pay = {},
                    std::shared_ptr<BattleEngine::IEventPublisher> audience = {});

    QUuid BattleId() const { return m_BattleId; }
    bool IsPlayedBy(int playerId) const { return m_Battle->IsPlayerIdValid(playerId); }
    int OpponentOf(int playerId) const { return m_Battle->GetOpponent(playerId).PlayerId(); }
    bool IsOver() const { return m_Finish.has_value(); }
    /// True a minute after the end: by then, both clients have got the result, even after a lost connection.
    bool IsForgotten() const;

    /// Does the next thing that is due. False when nothing is.
    bool Advance();

    // The players' requests. Their issuer must play in this battle.

    /// Sends the full state to the player. From now on, all messages to the player go through `sender`.
    BattleEngine::MatchStartResult Connect(const BattleEngine::ConnectRequestDto& request,
                                           MessageSender sender);

    // An accepted action goes to the opponent. For a refused one the answer is false, and the player has to
    // load the state again: its client has carried out the action already.

    bool DeployCard(const BattleEngine::DeployCardRequestDto& request);
    bool PassTheBall(const BattleEngine::PassTheBallRequestDto& request);
    bool MoveCard(const BattleEngine::MoveCardRequestDto& request);
    bool UseCard(const BattleEngine::UseCardRequestDto& request);
    bool EndPlayerTurn(const BattleEngine::EndTurnRequestDto& request);

    void Surrender(const BattleEngine::SurrenderRequestDto& request);

    const BattleEngine::Flow& CurrentFlow() const { return m_Battle->CurrentFlow(); }
    BattleEngine::PlayerPossibleActions PossibleActions(int playerId) const;
    /// The battle as this player may see it.
    BattleEngine::BattleReconnectDto StateFor(int playerId) const;

private:
    struct Seat
    {
        int PlayerId = 0;
        BattleEngine::BattleEngineMode Mode{};
        MessageSender Client{};
        bool HasConnected = false;
        int LastMessageId = 0;
    };
    using Step = void (BattleModerator::*)();

    void StartRound();
    void StartTurn();
    void TimeOutTurn();
    void EndTurn();
    void RunDuel();
    void EndRound();
    void ConcludeBattle();
    void Finish(const BattleEngine::BattleResultDto& result);

    void Then(Step step, double seconds = 0);
    template <class Action>
    void StopOnFault(Action action);
    template <class Request, class Result>
    bool Play(const QString& message, Request request,
              Result (BattleEngine::Battle::*action)(const Request&));

    template <class Record, class Result>
    void Decide(const QString& message, const Record& record,
                Result (BattleEngine::Battle::*decision)(const Record&));
    void GoTo(BattleEngine::BattleFlowPhase phase, std::optional<BattleEngine::TurnInfo> turn = {});
    template <class Record>
    void Tell(Seat& seat, const QString& message, const Record& record);
    Seat& SeatOf(int playerId);

    bool CanPlay(int playerId) const;
    BattleEngine::BattleResultDto ResultAfter(int rounds) const;

    const BattleRules m_Rules;
    const ServerClock& m_Clock;
    const Cashier m_Pay;
    const QUuid m_BattleId;
    const std::shared_ptr<BattleEngine::Battle> m_Battle;
    std::array<Seat, 2> m_Seats;

    Step m_NextStep = nullptr;
    OlvexApp::DateTime m_NextStepTime;

    int m_AttackerId;
    int m_Round = 0;
    int m_TurnOfRound = 0;
    int m_TurnNumber = 0;
    bool m_HasActedThisTurn = false;
    BattleEngine::DuelRequestDto m_Duel;
    std::optional<BattleEngine::BattleFinishRequestDto> m_Finish;
};

}
