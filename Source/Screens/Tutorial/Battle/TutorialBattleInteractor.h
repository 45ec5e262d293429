/*
 * Replaces the battle engine by plain state that the tutorial steps write and the battle screen
 * reads. A step sets flags and ids on the PlayerInteractor, and the screen gets them back through
 * the getters of the engine's interface. Nothing here announces a change, so whoever sets a field
 * must have the board refresh itself afterwards. The actions leave the fields alone too, so a
 * permission stays in force until somebody takes it back.
 */
#pragma once

#include "Interactor/IBattleEngineInteractor.h"

#include <set>

namespace OlvexApp {

/// What a player may do in the scripted match: exactly what its steps have set. Queries that no step needs
/// return nothing.
class TutorialBattlePlayerPossibleActions : public BattleEngine::IPlayerPossibleActions
{
public:
    using SlotId = BattleEngine::SlotId;

    explicit TutorialBattlePlayerPossibleActions(int playerId) : m_PlayerId(playerId) {}

    // The steps' own

    bool MayDeployCard = false;
    bool MayPassTheBall = false;
    bool MayMoveCard = false;
    // Separate from MayPassTheBall: this one answers GetIsBallPassable, the other the permission.
    // WaitForBallPassBattleTutStep sets both.
    bool IsBallPassable = false;
    // As these are sets, a card that is added twice is listed once, and the getters return the ids
    // in ascending order.
    std::set<int> DeployableCards;
    std::set<int> MovableCards;
    std::set<int> PossibleBallReceiverCard;
    // One list for all cards: GetDeployableSlotIds ignores its card id, so two cards can't be
    // offered different slots at the same time. The move destinations below work the same way.
    std::set<SlotId> DeployableSlotIds;
    std::set<SlotId> MoveDestinationSlotIds;

    // What the battle screen asks

    int PlayerId() const override { return m_PlayerId; }
    BattleEngine::TeamId TeamId() const override { return BattleEngine::TeamId::A; }
    bool IsAttacker() const override { return false; }
    int EnergyAmount() const override { return 0; }
    int HandCardCount() const override { return 0; }
    bool HasTheBall() const override { return false; }

    bool HasDeployCardPermission() const override { return MayDeployCard; }
    bool HasPassTheBallPermission() const override { return MayPassTheBall; }
    bool HasMoveOrSwapCardPermission() const override { return MayMoveCard; }
    bool HasUseCardPermission() const override { return false; }
    bool HasEndTurnPermission() const override { return false; }
    bool HasSurrenderPermission() const override { return false; }

    // True even while all the permissions above are false, so it says nothing about what the
    // player may do at the moment.
    bool CanPerformAnyActionThisTurn() const override { return true; }
    QString GetAllPossibleActions() const override { return {}; }

    std::optional<int> GetDeployedCardId(SlotId) const override { return {}; }
    std::optional<int> GetDigitalCardId(int) const override { return {}; }
    std::optional<int> GetDeployedCardAttackForce(int) const override { return {}; }
    std::optional<int> GetDeployedCardDefenseForce(int) const override { return {}; }
    std::optional<BattleEngine::CardDto> GetNonDeployedCardDto(int) const override { return {}; }
    std::optional<BattleEngine::DeployedCardDto> GetDeployedCardDto(int) const override { return {}; }
    std::shared_ptr<const BattleEngine::IDeployedCardInfo> GetDeployedCardInfo(int) const override
    {
        return nullptr;
    }

    std::vector<int> GetDeployableCardIds() const override { return ListOf(DeployableCards); }
    std::vector<SlotId> GetDeployableSlotIds(int) const override { return ListOf(DeployableSlotIds); }

    std::optional<BattleEngine::TheBallDto> FindTheBall() const override { return {}; }
    bool GetIsBallPassable() const override { return IsBallPassable; }
    std::vector<int> GetPossibleBallReceiverCardIds() const override
    {
        return ListOf(PossibleBallReceiverCard);
    }

    std::vector<int> GetMovableCardIds() const override { return ListOf(MovableCards); }
    std::vector<SlotId> GetPossibleMoveDestinationSlotIds(int) const override
    {
        return ListOf(MoveDestinationSlotIds);
    }

    std::vector<int> GetUsableCardIds() const override { return {}; }
    BattleEngine::CardAbilityUseState GetAbilityUseState(int) const override
    {
        return BattleEngine::CardAbilityUseState::CardHasNoUsableAbility;
    }
    bool GetCanSurrender() const override { return false; }

private:
    // Returns a copy, so a list that the screen already holds doesn't follow later changes of the
    // set.
    template <class T>
    static std::vector<T> ListOf(const std::set<T>& members)
    {
        return {members.begin(), members.end()};
    }

    const int m_PlayerId;
};

/// Takes the place of the battle engine: it accepts every action, and does nothing.
class TutorialBattleInteractor : public BattleEngine::IBattleEngineInteractor
{
public:
    // The constructor gives this id to the opponent's object. The player's id must differ from it,
    // or PlayerId can't tell the two apart.
    static constexpr int OpponentId = -1;
    static constexpr int IdleCarrierId = 9999;

    explicit TutorialBattleInteractor(int playerId)
        : PlayerInteractor(std::make_shared<TutorialBattlePlayerPossibleActions>(playerId)),
          OpponentInteractor(std::make_shared<TutorialBattlePlayerPossibleActions>(OpponentId))
    {}

    // Only the pointers are const. Steps change the objects in place, and Player() hands out this
    // same object, so a change also reaches those who fetched it earlier.
    const std::shared_ptr<TutorialBattlePlayerPossibleActions> PlayerInteractor;
    const std::shared_ptr<TutorialBattlePlayerPossibleActions> OpponentInteractor;

    void Dispose() override {}
    // The interface asks for these two events, but no method of this class raises them.
    Event<QString>& ActionSimulationFailed() override { return m_ActionSimulationFailed; }
    Event<>& StateResetForced() override { return m_StateResetForced; }

    std::shared_ptr<BattleEngine::IPlayerPossibleActions> Player() const override { return PlayerInteractor; }
    std::shared_ptr<BattleEngine::IPlayerPossibleActions> Opponent() const override
    {
        return OpponentInteractor;
    }
    int BallIdleCarrierId() const override { return IdleCarrierId; }

    // Ignores the reason and ends at once with null, like GetLocalBattleState, because no state of
    // a match is kept here.
    Task<std::shared_ptr<BattleEngine::BattleReconnectDto>> UpdateState(BattleEngine::ConnectReason) override
    {
        co_return nullptr;
    }
    // None of the actions checks a permission or stores anything: after DeployCard(5, slot),
    // GetDeployedCardId(slot) is still empty. Whether a move counts for the tutorial is decided by
    // the steps that listen to TutorialBattleRunnerChannel.
    Task<QString> DeployCard(int, BattleEngine::SlotId) override { return Accept(); }
    Task<QString> PassBall(int) override { return Accept(); }
    Task<QString> MoveCard(int, BattleEngine::SlotId) override { return Accept(); }
    Task<QString> UseCard(int) override { return Accept(); }
    Task<QString> EndTurn() override { return Accept(); }
    Task<QString> Surrender() override { return Accept(); }

    std::shared_ptr<BattleEngine::BattleReconnectDto> GetLocalBattleState() const override { return nullptr; }
    QString GetLocalBattleText() const override { return {}; }

private:
    static Task<QString> Accept() { co_return QString(); }

    Event<QString> m_ActionSimulationFailed;
    Event<> m_StateResetForced;
};

}
