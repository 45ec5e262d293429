/*
 * Offers a read-only view of one player: permissions, energy, cards, and the choices open for each
 * kind of action. The questions go from broad to narrow: a permission tells whether a kind of
 * action is open, a list names the cards that qualify, and a slot query tells where one of them
 * may go. Answers are taken from the live Player at each call, so they can change as the battle
 * goes on.
 */
#pragma once

#include "Rules/IPlayerPossibleActions.h"
#include "Rules/Player.h"

namespace BattleEngine {

// Adds no game rules of its own; those stay in Player. Through the pointer to const it can call
// only the player's const methods.
class PlayerPossibleActions : public IPlayerPossibleActions
{
public:
    /// The pointer shares the whole battle: a screen may keep its view longer than the battle is played.
    explicit PlayerPossibleActions(std::shared_ptr<const Player> player) : m_Player(std::move(player)) {}

    int PlayerId() const override { return m_Player->PlayerId(); }
    BattleEngine::TeamId TeamId() const override { return m_Player->PlayerTeamId(); }
    bool IsAttacker() const override { return m_Player->IsAttacker(); }
    int EnergyAmount() const override { return m_Player->EnergyAmount(); }
    int HandCardCount() const override { return m_Player->Hand().Count(); }
    bool HasTheBall() const override { return m_Player->FieldCards().HasTheBall(); }

    // A permission alone does not mean that a card qualifies; GetDeployableCardIds may still be
    // empty.
    bool HasDeployCardPermission() const override
    {
        return m_Player->Permissions().HasDeployCardPermission();
    }
    bool HasPassTheBallPermission() const override
    {
        return m_Player->Permissions().HasPassTheBallPermission();
    }
    bool HasMoveOrSwapCardPermission() const override
    {
        return m_Player->Permissions().HasMoveCardPermission();
    }
    bool HasUseCardPermission() const override { return m_Player->Permissions().HasUseCardPermission(); }
    bool HasEndTurnPermission() const override { return m_Player->Permissions().HasEndTurnPermission(); }
    bool HasSurrenderPermission() const override { return m_Player->Permissions().HasSurrenderPermission(); }

    bool CanPerformAnyActionThisTurn() const override;
    QString GetAllPossibleActions() const override;

    std::optional<int> GetDeployedCardId(SlotId slotId) const override;
    std::optional<int> GetDigitalCardId(int cardId) const override
    {
        return m_Player->GetDigitalCardId(cardId);
    }
    std::optional<int> GetDeployedCardAttackForce(int cardId) const override;
    std::optional<int> GetDeployedCardDefenseForce(int cardId) const override;
    // Cards on the field are not found here; GetDeployedCardDto covers those.
    std::optional<CardDto> GetNonDeployedCardDto(int cardId) const override
    {
        return m_Player->FindNonDeployedCardDto(cardId);
    }
    std::optional<DeployedCardDto> GetDeployedCardDto(int deployedCardId) const override;
    std::shared_ptr<const IDeployedCardInfo> GetDeployedCardInfo(int deployedCardId) const override;

    std::vector<int> GetDeployableCardIds() const override { return m_Player->GetDeployableCardIds(); }
    // Looks at the card, its cost and the slots, but not at the deploy permission or a fast turn.
    // Take the ids from GetDeployableCardIds first, which does consider both.
    std::vector<SlotId> GetDeployableSlotIds(int handCardId) const override
    {
        return m_Player->GetDeployableSlotIds(handCardId);
    }
    std::optional<TheBallDto> FindTheBall() const override;
    // False without the permission, without a ball carrier on this side, or when no card in reach
    // can claim the ball.
    bool GetIsBallPassable() const override { return !GetPossibleBallReceiverCardIds().empty(); }
    std::vector<int> GetPossibleBallReceiverCardIds() const override
    {
        return m_Player->GetPossibleBallReceiverCardIds();
    }
    std::vector<int> GetMovableCardIds() const override { return m_Player->GetMovableCardIds(); }
    std::vector<SlotId> GetPossibleMoveDestinationSlotIds(int deployedCardId) const override
    {
        return m_Player->GetPossibleMoveDestinationSlotIds(deployedCardId);
    }
    std::vector<int> GetUsableCardIds() const override { return m_Player->GetUsableCardIds(); }
    // Names the reason why a card cannot be used, whereas GetUsableCardIds simply leaves that card
    // out.
    CardAbilityUseState GetAbilityUseState(int deployedCardId) const override
    {
        return m_Player->GetAbilityUseState(deployedCardId);
    }
    // Surrendering depends on the permission and nothing else.
    bool GetCanSurrender() const override { return HasSurrenderPermission(); }

private:
    std::shared_ptr<const Player> m_Player;
};

}
