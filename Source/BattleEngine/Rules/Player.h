#pragma once

#include "Contracts/PlayerDto.h"
#include "Contracts/PlayerRequests.h"
#include "Rules/ActionResult.h"
#include "Rules/Deck.h"
#include "Rules/DiscardPile.h"
#include "Rules/Energy.h"
#include "Rules/FieldCards.h"
#include "Rules/Hand.h"
#include "Rules/Permissions.h"
#include "Rules/PlayerBoard.h"
#include "Rules/SkillFlipCards.h"

namespace BattleEngine {

class BattleEventPublisher;
class Board;
class IncreasingIdGenerator;
struct PlayerRoundStartDto;

/// One side of a battle: who plays it, its half of the board, its cards in their five zones, its energy and
/// what it may do. Every change is announced while it happens.
class Player
{
public:
    Player(const PlayerReconnectDto& state, int backRowAttackPenalty, IncreasingIdGenerator& effectIds,
           BattleEventPublisher& eventPublisher);
    Player(const Player&) = delete;

    /// Must be called before the first round, turn or action.
    void TakeTheField(Player& opponent, Board& board);

    int PlayerId() const { return m_Identity.PlayerId; }
    TeamId PlayerTeamId() const { return m_Identity.PlayerTeamId; }
    const QString& PlayerName() const { return m_Identity.PlayerName; }
    /// Whether this engine knows the player's hidden cards. The moderator's knows both players' cards, a
    /// client's only those of its own player.
    bool IsMine() const { return m_Identity.IsMine; }

    Player& Opponent() const { return *m_Opponent; }
    BattleEventPublisher& EventPublisher() const { return m_EventPublisher; }
    /// A new one at each call.
    int NewEffectId();

    bool IsAttacker() const { return m_IsAttacker; }
    bool HasGkRights() const { return m_PlayerBoard.CanAcceptGkCard(); }
    int EnergyAmount() const { return m_Energy.Amount(); }
    const BattleEngine::Permissions& Permissions() const { return m_Permissions; }

    const BattleEngine::PlayerBoard& PlayerBoard() const { return m_PlayerBoard; }
    const BattleEngine::Deck& Deck() const { return m_Deck; }
    const BattleEngine::Hand& Hand() const { return m_Hand; }
    const BattleEngine::DiscardPile& DiscardPile() const { return m_DiscardPile; }
    const BattleEngine::SkillFlipCards& SkillFlipCards() const { return m_SkillFlipCards; }
    const BattleEngine::FieldCards& FieldCards() const { return m_FieldCards; }

    // Rounds, turns and duels

    void SetPlayerPermissions(PermissionGroupType group);
    void ResetPerformTurnActionFlag() { m_HasPerformedAnActionThisTurn = false; }
    void NotifyPlayerEndedTurnManually() { m_HasPerformedAnActionThisTurn = true; }
    void RoundStartInit(const PlayerRoundStartDto& roundStart);
    void RaiseTriggerAllDeployedCards(TriggerType triggerType);
    void RevokeGkSlot() { SetGkSlotIsActive(false); }
    void DiscardGkCardAndRevokeGkRights();
    void ResetPlayerBoardAfterGoal();
    /// None when the card is not the one on top of the deck.
    std::optional<CardDto> PlayerDrawDeckCardToSkillFlip(const ActiveCardDto& card);
    void DiscardAllSkillFlipCards();
    void RevealHandCard(const DeployCardRequestDto& request) { m_Hand.RevealCard(request); }

    // What abilities do to a side

    void ChargeEnergy(int amount, EnergyUpdateReason reason);
    /// Takes `amount`, or all that is left. Returns how much it took.
    int DischargeEnergy(int amount, EnergyUpdateReason reason);
    /// Ends early with a full hand or an empty deck.
    void DrawCards(int numberOfCards);
    /// Shuffles the discard pile into the deck.
    void Revitalize();

    /// A card that holds the ball stays where it is.
    void DiscardCardFromSlot(Slot& slot, DiscardReason reason);
    /// Puts the card on top of the deck. One that holds the ball stays where it is.
    void RecallCardFromSlot(Slot& slot);
    void CleanseDeployedCard(DeployedCard& card);
    void ExhaustDeployedCard(DeployedCard& card);
    /// Without a duration the boost lasts as long as the card stays on the field.
    void BoostDeployedCard(DeployedCard& card, EffectType boost, int amount,
                           std::optional<int> durationRounds);

    // The actions of a turn. Each one is carried out only after its validator has accepted the request.

    DeployCardActionResult DeployCardValidator(const DeployCardRequestDto& request) const;
    std::shared_ptr<DeployedCard> DeployACard(const DeployCardRequestDto& request);

    PassTheBallActionResult PassTheBallValidator(const PassTheBallRequestDto& request) const;
    /// True when the pass ends the turn.
    bool PassTheBall(const PassTheBallRequestDto& request);

    MoveCardActionResult MoveCardValidator(const MoveCardRequestDto& request) const;
    void MoveCard(const MoveCardRequestDto& request);

    UseCardActionResult UseCardValidator(const UseCardRequestDto& request) const;
    void UseCard(const UseCardRequestDto& request);

    // What the player could do now

    std::vector<int> GetDeployableCardIds() const;
    std::vector<SlotId> GetDeployableSlotIds(int handCardId) const;
    std::vector<int> GetPossibleBallReceiverCardIds() const;
    std::vector<int> GetMovableCardIds() const;
    std::vector<SlotId> GetPossibleMoveDestinationSlotIds(int deployedCardId) const;
    std::vector<int> GetUsableCardIds() const;
    CardAbilityUseState GetAbilityUseState(int deployedCardId) const;

    // Finding cards

    std::shared_ptr<DeployedCard> FindDeployedCard(std::optional<int> cardId) const;
    std::shared_ptr<DeployedCard> FindCardOnSlot(const Slot& slot) const;
    std::shared_ptr<DeployedCard> FindFirstCanClaimTheBallDeployedCard() const;
    bool SlotHasTheBall(const Slot& slot) const;
    /// Looks in the deck, the hand, the discard pile and the skill-flip row.
    std::optional<CardDto> FindNonDeployedCardDto(int cardId) const;
    /// Absent for a card that is hidden or not this player's.
    std::optional<int> GetDigitalCardId(int cardId) const;

    std::vector<PersonalAttribute> GetAllUniquePersonalAttributes() const;
    int CountOfClubIdDeployedCards(int clubId) const;

    /// The whole side, or what the opponent may know of it.
    PlayerReconnectDto ToDto(bool isMine) const;

private:
    void PayEnergy(int amount, EnergyUpdateReason reason) { DischargeEnergy(amount, reason); }
    void AnnounceEnergyChange(int change, EnergyUpdateReason reason);
    void SetGkSlotIsActive(bool isActive);

    std::shared_ptr<DeployedCard> TryExtractCardFromField(Slot& slot);
    void AddToDiscardPile(ActiveCard& card);
    void ApplyResilience(int cardId);
    /// The opponent's cards are hidden again when they go back to the deck or the hand.
    CardDto FaceDown(const CardDto& card) const;
    void AnnounceDeck();
    void AnnounceHand();
    void AnnounceDiscardPile();

    void RaiseDeployTriggers(DeployedCard& card, bool replacedACard);
    void DeployedCardTryGrabTheBall(const std::shared_ptr<DeployedCard>& footballGrabberCard);
    void RaisePassTheBallTriggers(DeployedCard& passer, DeployedCard& receiver);

    std::vector<SlotId> SlotIdsWithoutTheBall(SlotSet slotNumbers) const;

    BasePlayerDto m_Identity;
    RewardPrediction m_BattleRewardPrediction;
    IncreasingIdGenerator& m_EffectIds;
    BattleEventPublisher& m_EventPublisher;
    Player* m_Opponent = nullptr;
    Board* m_Board = nullptr;

    BattleEngine::Energy m_Energy;
    BattleEngine::PlayerBoard m_PlayerBoard;
    BattleEngine::Deck m_Deck;
    BattleEngine::Hand m_Hand;
    BattleEngine::FieldCards m_FieldCards;
    BattleEngine::DiscardPile m_DiscardPile;
    BattleEngine::SkillFlipCards m_SkillFlipCards;

    BattleEngine::Permissions m_Permissions;
    int m_RoundSeed;
    bool m_IsAttacker;
    bool m_HasPerformedAnActionThisTurn;
};

}
