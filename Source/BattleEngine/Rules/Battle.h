#pragma once

#include "Contracts/BattleReconnectDto.h"
#include "Contracts/ModeratorRequests.h"
#include "Rules/ActionResult.h"
#include "Rules/BattleConsole.h"
#include "Rules/BattleEventPublisher.h"
#include "Rules/Board.h"
#include "Rules/Duel.h"
#include "Rules/Flow.h"
#include "Rules/Player.h"
#include "Rules/Scoreboard.h"

namespace BattleEngine {

/// One running battle. It follows the moderator, who decides when rounds, turns and duels begin and how they
/// end, and it knows by itself what a player may do and what comes of it. Every change is announced while it
/// happens.
class Battle
{
public:
    /// The id of the ball's carrier while no card holds it.
    static constexpr int BallIdleCarrierId = TheBall::IdleCarrierId;

    /// Announces the first events already.
    Battle(const BattleReconnectDto& state, std::shared_ptr<IEventPublisher> eventPublisher);
    Battle(const Battle&) = delete;

    // What the moderator has decided

    void UpdateFlow(const UpdateFlowRequestDto& request);
    void RoundStart(const RoundStartRequestDto& request);
    Duel PlayerCreateDuelSimulation(const DuelRequestDto& request);
    void RoundEnd(const RoundEndRequestDto& request);
    void PlayerTimeoutCurrentPlayerTurnSimulation(const TurnTimeoutRequestDto& request);
    void FinishTheBattle(const BattleFinishRequestDto& request);

    // What a player does. A refusal changes and announces nothing. An action that a listener takes while
    // another one runs is refused: the moderator would receive it before the action that caused it.

    DeployCardActionResult TryDeployACard(const DeployCardRequestDto& request);
    PassTheBallActionResult TryPassTheBall(const PassTheBallRequestDto& request);
    MoveCardActionResult TryMoveCard(const MoveCardRequestDto& request);
    UseCardActionResult TryUseCard(const UseCardRequestDto& request);
    bool TryEndPlayerTurn(const EndTurnRequestDto& request);

    const Flow& CurrentFlow() const { return m_Flow; }
    BattleEngine::BoardPosition BoardPosition() const { return m_Board.BoardPosition(); }
    const BattleConsole& Console() const { return m_Console; }

    bool IsPlayerIdValid(int playerId) const;
    Player& GetPlayer(int playerId);
    Player& GetOpponent(int playerId);
    /// The local player, then the opponent.
    std::pair<Player&, Player&> GetPlayers();

    /// The whole state, with the hidden cards of both players.
    BattleReconnectDto ToFullStateDto() const;
    /// The state without what this player may not know.
    BattleReconnectDto ToPlayerDto(int reconnectingPlayerId, BattleEngineMode battleEngineMode) const;

private:
    std::shared_ptr<DeployedCard> FindDeployedCard(int cardId) const;

    void GrantPermissions();

    template <class Request, class Result, class Action>
    Result TryAction(const Request& request, Result (Player::*validate)(const Request&) const, Action action);
    /// Announces the action with the state before and after it.
    template <class Request, class Action>
    void Perform(Player& player, PlayerActionType actionType, const Request& request, Action action);

    void Shoot(const Duel& duel);
    void CounterAttack();
    /// True when play has reached the goal.
    bool GoTowardsGoalOf(const Player& player);
    void AnnounceGoalOpportunity();

    void ResetTheBoardAfterGoal();
    void GiveTheBallToTheDefender(const RoundEndRequestDto& request);

    BattleReconnectDto Export(BattleSettingsDto settings, PlayerReconnectDto playerA,
                              PlayerReconnectDto playerB) const;

    bool m_IsActionRunning = false;

    std::shared_ptr<IEventPublisher> m_OuterPublisher;
    BattleEventPublisher m_EventPublisher;

    QUuid m_BattleId;
    BattleVersionsDto m_BattleVersions;
    BattleSettingsDto m_BattleSettings;
    InitialTossDto m_InitialToss;
    SeedPoolDto m_SeedPool;

    BattleConsole m_Console;
    IncreasingIdGenerator m_EffectIds;
    Flow m_Flow;
    Scoreboard m_Scoreboard;
    Player m_PlayerA;
    Player m_PlayerB;
    Player* m_CurrentAttacker;
    Player* m_CurrentDefender;
    Board m_Board;
};

}
