/*
 * Drives one battle by turning the moderator's decisions and the players' requests into changes of
 * the players, the flow and the board. A card action passes through `TryAction`, which validates
 * it, and then `Perform`, which puts an announcement with the full state before and after the
 * change. `m_IsActionRunning` is shared by the card actions and the end of a turn, so that they
 * can't overlap. `RoundStart` settles who attacks and who defends, and the duels and the end of
 * the round build on that. Permissions are granted anew whenever the flow has changed.
 */
#include "Rules/Battle.h"

#include "Exceptions.h"

#include <QScopedValueRollback>

using namespace Qt::StringLiterals;

namespace BattleEngine {

// The order of the members matters here. The outer publisher must exist before the event publisher
// that refers to it, and both players before the attacker, the defender and the board, because
// `FindDeployedCard` already searches the players while the board is being built.
Battle::Battle(const BattleReconnectDto& state, std::shared_ptr<IEventPublisher> eventPublisher)
    : m_OuterPublisher(std::move(eventPublisher)),
      m_EventPublisher(*m_OuterPublisher, state.BattleId),
      m_BattleId(state.BattleId),
      m_BattleVersions(state.BattleVersions),
      m_BattleSettings(state.BattleSettingsDto),
      m_InitialToss(state.InitialTossDto),
      m_SeedPool(state.SeedPoolDto),
      m_Console(m_BattleSettings.BattleEngineMode, BattleConsole::DebugLevel::Critical, m_EventPublisher),
      m_EffectIds(state.GeneralReconnectDto.LastUsedEffectId),
      m_Flow(state.CurrentFlowDto, m_EventPublisher),
      m_Scoreboard(state.ScoreboardDto, m_EventPublisher),
      m_PlayerA(state.PlayerReconnectDtoA, m_BattleSettings.BackRowAttackPenalty, m_EffectIds,
                m_EventPublisher),
      m_PlayerB(state.PlayerReconnectDtoB, m_BattleSettings.BackRowAttackPenalty, m_EffectIds,
                m_EventPublisher),
      m_CurrentAttacker(m_PlayerA.IsAttacker() ? &m_PlayerA : &m_PlayerB),
      m_CurrentDefender(m_PlayerA.IsAttacker() ? &m_PlayerB : &m_PlayerA),
      m_Board(m_BattleSettings.BattleEngineMode, state.GeneralReconnectDto.CurrentBoardPosition,
              FindDeployedCard(state.GeneralReconnectDto.CurrentBallCarrierId), m_PlayerA.PlayerBoard(),
              m_PlayerB.PlayerBoard(), m_EventPublisher)
{
    // Each player needs the opponent and the board, which exist only once the initializers are
    // done. The announcements below come after this, so listeners meet players that are fully
    // connected.
    m_PlayerA.TakeTheField(m_PlayerB, m_Board);
    m_PlayerB.TakeTheField(m_PlayerA, m_Board);

    // The console registered its listeners during construction, so it records this first board as
    // well.
    m_Board.RaiseOnBoardChangedEvent();
    GrantPermissions();
    m_Flow.AnnounceBattlePhaseChange();
}

// Searches both sides: between two rounds, the next attacker may already have the ball.
std::shared_ptr<DeployedCard> Battle::FindDeployedCard(int cardId) const
{
    const auto card = m_PlayerA.FindDeployedCard(cardId);
    return card ? card : m_PlayerB.FindDeployedCard(cardId);
}

// The players

bool Battle::IsPlayerIdValid(int playerId) const
{
    return playerId == m_PlayerA.PlayerId() || playerId == m_PlayerB.PlayerId();
}

Player& Battle::GetPlayer(int playerId)
{
    if (playerId == m_PlayerA.PlayerId()) return m_PlayerA;
    if (playerId == m_PlayerB.PlayerId()) return m_PlayerB;
    throw OlvexApp::ArgumentException(u"Player is not found. %1 is not a valid player id"_s.arg(playerId));
}

Player& Battle::GetOpponent(int playerId)
{
    if (playerId == m_PlayerA.PlayerId()) return m_PlayerB;
    if (playerId == m_PlayerB.PlayerId()) return m_PlayerA;
    throw OlvexApp::ArgumentException(
        u"Opponent Player is not found. %1 is not a valid player id"_s.arg(playerId));
}

std::pair<Player&, Player&> Battle::GetPlayers()
{
    // In any mode other than `PlayerA`, player B comes first.
    if (m_BattleSettings.BattleEngineMode == BattleEngineMode::PlayerA) return {m_PlayerA, m_PlayerB};
    return {m_PlayerB, m_PlayerA};
}

// Turns

void Battle::UpdateFlow(const UpdateFlowRequestDto& request)
{
    m_Flow.UpdateFlow(request);
    // Permissions follow from the new flow, so they are granted after the update and before the
    // phase is announced. A listener to the phase change then finds the permissions that belong to
    // it.
    GrantPermissions();
    if (m_Flow.IsTurnRunning()) GetPlayer(request.TurnInfo->CurrentPlayerId).ResetPerformTurnActionFlag();
    m_Flow.AnnounceBattlePhaseChange();
}

// Derives both players' permissions from the flow alone. While a turn runs, its player gets the
// normal or the fast set, or nothing in a fast turn marked `IsNoAction`, and the opponent may only
// surrender. While no turn runs, both get `None`.
void Battle::GrantPermissions()
{
    auto own = PermissionGroupType::None;
    auto others = PermissionGroupType::None;
    const auto& turn = m_Flow.CurrentTurnInfo();
    if (m_Flow.IsTurnRunning()) {
        others = PermissionGroupType::SurrenderOnly;
        if (!m_Flow.IsFastTurn())
            own = PermissionGroupType::NormalTurnPermissions;
        else if (!turn->IsNoAction)
            own = PermissionGroupType::FastTurnPermissions;
    }

    // Without a turn it makes no difference which player comes first, because both values are
    // still `None`. Player A merely serves as a way to reach both.
    Player& player = turn ? GetPlayer(turn->CurrentPlayerId) : m_PlayerA;
    player.SetPlayerPermissions(own);
    player.Opponent().SetPlayerPermissions(others);
}

// Ends the turn only if its own player asks, has the permission and names the number of the
// current turn. A late request for turn 4 that arrives during turn 5 is therefore refused. A
// refusal returns false before anything is changed or announced.
bool Battle::TryEndPlayerTurn(const EndTurnRequestDto& request)
{
    const auto& turn = m_Flow.CurrentTurnInfo();
    if (!turn || m_IsActionRunning) return false;

    Player& player = GetPlayer(turn->CurrentPlayerId);
    const bool mayEndTheTurn = player.Permissions().HasEndTurnPermission() &&
                               request.IssuerPlayerId == player.PlayerId() &&
                               request.EndingTurnNumber == turn->CurrentTurnNumber;
    if (!mayEndTheTurn) return false;

    // The rollback clears the flag on leaving the method, even through an exception. Otherwise one
    // failed action would block the later ones.
    const QScopedValueRollback running(m_IsActionRunning, true);
    Perform(player, PlayerActionType::EndTurn, request, [&] {
        player.NotifyPlayerEndedTurnManually();
        m_Flow.EndCurrentPlayerTurn();
        m_EventPublisher.OnPlayerEndedTheirTurn.Raise({{player.PlayerId(), player.PlayerName()}});
    });
    // Granted only after `Perform` has returned, so the state announced with the completed action
    // still holds the permissions from before.
    GrantPermissions();
    m_Flow.AnnounceBattlePhaseChange();
    return true;
}

// The actions of a turn

template <class Request, class Action>
void Battle::Perform(Player& player, PlayerActionType actionType, const Request& request, Action action)
{
    // One copy of the request serves both announcements. The state is exported afresh for each,
    // which is why the first shows the battle before the action and the second after it. If the
    // action throws, the second announcement doesn't happen.
    const auto sharedRequest = std::make_shared<const Request>(request);
    const auto announce = [&](auto& trigger, bool isCompleted) {
        auto state = std::make_shared<const BattleReconnectDto>(ToFullStateDto());
        trigger.Raise({player.PlayerId(), player.PlayerName(), actionType, sharedRequest, std::move(state),
                       isCompleted});
    };
    announce(m_EventPublisher.OnPerformingAction, false);
    action();
    announce(m_EventPublisher.OnPerformedAction, true);
}

// The common path of the card actions: check the player, check that nothing else runs, validate,
// act, then announce the board. The action runs only after a successful validation, and its result
// is handed on so that the action can use what the validator found out.
template <class Request, class Result, class Action>
Result Battle::TryAction(const Request& request, Result (Player::*validate)(const Request&) const,
                         Action action)
{
    // Comes before `GetPlayer`, which would throw for an unknown id. The caller gets a failed
    // result instead.
    if (!IsPlayerIdValid(request.IssuerPlayerId)) return Result::Failed(u"Invalid Player Id."_s);
    if (m_IsActionRunning) return Result::Failed(u"Another action is still running."_s);
    // Set before validation and kept until the board has been announced, so a listener to any
    // event in between can't start a second action.
    const QScopedValueRollback running(m_IsActionRunning, true);

    Player& player = GetPlayer(request.IssuerPlayerId);
    const Result result = (player.*validate)(request);
    if (result.Success) {
        action(player, result);
        m_Board.RaiseOnBoardChangedEvent();
    }
    return result;
}

DeployCardActionResult Battle::TryDeployACard(const DeployCardRequestDto& request)
{
    return TryAction(request, &Player::DeployCardValidator, [&](Player& player, const auto&) {
        Perform(player, PlayerActionType::DeployCard, request, [&] { player.DeployACard(request); });
    });
}

PassTheBallActionResult Battle::TryPassTheBall(const PassTheBallRequestDto& request)
{
    bool endsTheTurn = false;
    const auto result = TryAction(request, &Player::PassTheBallValidator, [&](Player& player, const auto&) {
        Perform(player, PlayerActionType::PassTheBall, request,
                [&] { endsTheTurn = player.PassTheBall(request); });
    });
    if (!endsTheTurn) return result;

    // This must wait until `TryAction` has returned, because `TryEndPlayerTurn` refuses while the
    // flag is set. The number is read before the turn ends, since the request must name the
    // running turn and the caller is told which one ended: a pass in turn 7 reports 7.
    const int turnNumber = m_Flow.CurrentTurnNumber();
    TryEndPlayerTurn(EndTurnRequestDto(request.IssuerPlayerId, turnNumber));
    return PassTheBallActionResult::SuccessfulWithEndTurn(turnNumber);
}

MoveCardActionResult Battle::TryMoveCard(const MoveCardRequestDto& request)
{
    return TryAction(request, &Player::MoveCardValidator, [&](Player& player, const auto& result) {
        // The validator has already found out whether the target makes this a swap, so the kind of
        // action is known before the first announcement.
        const auto actionType = *result.IsSwap ? PlayerActionType::SwapCard : PlayerActionType::MoveCard;
        Perform(player, actionType, request, [&] { player.MoveCard(request); });
    });
}

UseCardActionResult Battle::TryUseCard(const UseCardRequestDto& request)
{
    return TryAction(request, &Player::UseCardValidator, [&](Player& player, const auto&) {
        Perform(player, PlayerActionType::UseCard, request, [&] { player.UseCard(request); });
    });
}

// Rounds

void Battle::RoundStart(const RoundStartRequestDto& request)
{
    // Announced before the roles change, so a listener to this event still finds the attacker and
    // defender of the previous round. Both pointers are then set before either player is
    // initialized.
    m_EventPublisher.OnRoundStarted.Raise({{}, request.RoundNumber});
    m_CurrentAttacker = &GetPlayer(request.AttackerRoundStartDto.PlayerId);
    m_CurrentDefender = &GetPlayer(request.DefenderRoundStartDto.PlayerId);
    m_CurrentAttacker->RoundStartInit(request.AttackerRoundStartDto);
    m_CurrentDefender->RoundStartInit(request.DefenderRoundStartDto);
    if (request.DefenderRoundStartDto.HasGkRights) m_Board.RaiseOnBoardChangedEvent();
}

void Battle::RoundEnd(const RoundEndRequestDto& request)
{
    // After a goal the ball returns to the centre without a carrier, so a claim by the defender
    // counts only when no goal was scored.
    if (request.IsGoalScored) {
        ResetTheBoardAfterGoal();
    } else {
        if (request.DefenderClaimedTheBall) GiveTheBallToTheDefender(request);
        m_EventPublisher.OnBoardPositionUpdated.Raise({{}, m_Board.BoardPosition()});
    }
    m_Board.RaiseOnBoardChangedEvent();
}

void Battle::ResetTheBoardAfterGoal()
{
    // A card that holds the ball would stay on the field.
    m_Board.TheBall().ChangeBallCarrier(nullptr);
    m_CurrentAttacker->ResetPlayerBoardAfterGoal();
    m_CurrentDefender->ResetPlayerBoardAfterGoal();
    m_CurrentDefender->RevokeGkSlot();
    m_Board.ResetTheBoardPositionToCenter();
}

void Battle::GiveTheBallToTheDefender(const RoundEndRequestDto& request)
{
    const Player& player = GetPlayer(request.RoundDefenderPlayerId);
    auto carrier = player.FindDeployedCard(request.RoundDefenderCardId);
    // The card named in the request may have left the field or be unable to claim the ball. Then
    // the defender's first card that can claim it takes its place.
    if (!carrier || !carrier->CanClaimTheBall()) carrier = player.FindFirstCanClaimTheBallDeployedCard();
    m_Board.TheBall().ChangeBallCarrier(carrier);
    m_CurrentDefender->DiscardGkCardAndRevokeGkRights();
}

// Duels

Duel Battle::PlayerCreateDuelSimulation(const DuelRequestDto& request)
{
    Duel duel(request, m_Board.TheBall(), *m_CurrentAttacker, *m_CurrentDefender);
    // The report goes out before the skill flip cards are discarded and before play moves.
    // Listeners that combine it with the board, as the console does, therefore still have the
    // position in which the duel was fought.
    m_EventPublisher.OnDuelCompleted.Raise(duel.ToDuelEventFullReport());
    m_CurrentAttacker->DiscardAllSkillFlipCards();
    m_CurrentDefender->DiscardAllSkillFlipCards();

    if (duel.DuelResult() == DuelResult::AttackerWonDuel)
        Shoot(duel);
    else
        CounterAttack();
    // Play has moved by now, whoever won, so the position is checked after both outcomes.
    AnnounceGoalOpportunity();
    return duel;
}

void Battle::Shoot(const Duel& duel)
{
    Player& scorer = *m_CurrentAttacker;
    // A won duel moves play towards the defender's goal, but it scores only when play arrives
    // there. Otherwise just the position has changed and the goal triggers stay silent.
    if (!GoTowardsGoalOf(*m_CurrentDefender)) return;

    scorer.RaiseTriggerAllDeployedCards(TriggerType::OnGoalScore);
    m_CurrentDefender->RaiseTriggerAllDeployedCards(TriggerType::OnGoalReceive);

    // The scoreboard doesn't contain this goal yet, hence the addition below. At 2 to 1 the
    // scorer's new count is 3, and the flag for the first goal is false because 2 + 1 isn't 0. At
    // 0 to 0 the count is 1 and the flag is true.
    const int ownGoals = m_Scoreboard.GetPlayerGoalCount(scorer.PlayerId());
    const int othersGoals = m_Scoreboard.GetPlayerGoalCount(scorer.Opponent().PlayerId());
    const auto& scoringCard = duel.AttackerDueler().MainCard;
    m_EventPublisher.OnGoalScored.Raise(
        {{scorer.PlayerId(), scorer.PlayerName()},
         ownGoals + 1,
         ownGoals + othersGoals == 0,
         scoringCard ? std::optional(scoringCard->CardInfo()->DigitalCardId) : std::nullopt});
}

// The defender won, so play moves towards the attacker's goal. The returned value isn't used,
// since a counter-attack announces no goal. The winner's cards are triggered after the move and so
// act on the new position.
void Battle::CounterAttack()
{
    Player& winner = *m_CurrentDefender;
    GoTowardsGoalOf(*m_CurrentAttacker);
    winner.RaiseTriggerAllDeployedCards(TriggerType::OnCounterAttack);
    m_EventPublisher.OnCounterAttacked.Raise({{winner.PlayerId(), winner.PlayerName()}});
}

bool Battle::GoTowardsGoalOf(const Player& player)
{
    return player.PlayerTeamId() == TeamId::A ? m_Board.GoTowardsGoalA() : m_Board.GoTowardsGoalB();
}

void Battle::AnnounceGoalOpportunity()
{
    // The chance belongs to the side that attacks this goal: play in the penalty area of goal A is
    // an opportunity for player B. In other positions nothing is announced.
    const Player* player = m_Board.BoardPosition() == BoardPosition::PenaltyAreaGoalA   ? &m_PlayerB
                           : m_Board.BoardPosition() == BoardPosition::PenaltyAreaGoalB ? &m_PlayerA
                                                                                        : nullptr;
    if (player) m_EventPublisher.OnGoalOpportunityCreated.Raise({{player->PlayerId(), player->PlayerName()}});
}

// Bookings and the end

void Battle::PlayerTimeoutCurrentPlayerTurnSimulation(const TurnTimeoutRequestDto& request)
{
    // Looked up before the check for the card, so an unknown id throws even if no yellow card was
    // given.
    const Player& player = GetPlayer(request.IssuerPlayerId);
    if (!request.ReceivedYellowCard) return;
    m_EventPublisher.OnPlayerReceivedYellowCard.Raise(
        {{player.PlayerId(), player.PlayerName()},
         m_Scoreboard.GetPlayerYellowCardCount(player.PlayerId()) + 1});
}

void Battle::FinishTheBattle(const BattleFinishRequestDto& request)
{
    BattleFinishedEventData finished{{},
                                     request.BattleResultDto,
                                     {request.PlayerStatsA, request.PlayerStatsB},
                                     request.BattleRewardPredictionA,
                                     request.BattleRewardPredictionB};
    // The text must be made first, because the next line moves the event away.
    const QString result = finished.ToString();
    m_EventPublisher.OnBattleFinished.Raise(std::move(finished));
    m_Console.FinishTheBattle(result);
}

// The whole state

BattleReconnectDto Battle::ToFullStateDto() const
{
    return Export(m_BattleSettings, m_PlayerA.ToDto(true), m_PlayerB.ToDto(true));
}

BattleReconnectDto Battle::ToPlayerDto(int reconnectingPlayerId, BattleEngineMode battleEngineMode) const
{
    // Only the reconnecting player's side is exported with its hidden cards. An id that matches
    // neither player hides both.
    return Export(m_BattleSettings.PrepareCloneForPlayer(battleEngineMode),
                  m_PlayerA.ToDto(m_PlayerA.PlayerId() == reconnectingPlayerId),
                  m_PlayerB.ToDto(m_PlayerB.PlayerId() == reconnectingPlayerId));
}

BattleReconnectDto Battle::Export(BattleSettingsDto settings, PlayerReconnectDto playerA,
                                  PlayerReconnectDto playerB) const
{
    // The last used effect id travels with the state, so a battle built from it continues the
    // numbering and doesn't hand out an id that an existing effect may bear.
    const GeneralReconnectDto general{m_Board.BoardPosition(), m_Board.TheBall().CarrierId(),
                                      m_EffectIds.LastUsedId()};
    return {m_BattleId, m_BattleVersions,   settings,           m_Flow.ToDto(), m_Scoreboard.ToDto(),
            general,    std::move(playerA), std::move(playerB), m_InitialToss,  m_SeedPool};
}

}
