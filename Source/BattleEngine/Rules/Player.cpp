/*
 * Runs one player's side of a battle: energy, permissions, and the movement of cards between deck,
 * hand, field, skill flip and discard pile. Methods change the state first and then raise the
 * matching event through the publisher, so listeners read values that are already up to date.
 * Discards and recalls take a card off the field through `TryExtractCardFromField`; discarded
 * cards then pass through `AddToDiscardPile`, where their trigger and Resilience take effect.
 * `TakeTheField` must have set the board before a card is discarded from a slot or recalled.
 */
#include "Rules/Player.h"

#include "Contracts/ModeratorRequests.h"
#include "Rules/BattleEventPublisher.h"
#include "Rules/Board.h"
#include "Rules/CardFactory.h"

namespace BattleEngine {

// Building `m_FieldCards` already announces effects through this unfinished player, so
// `m_Identity` and `m_EventPublisher` must be initialised before it. The order of the member
// declarations in the class decides that, not the order of this list.
Player::Player(const PlayerReconnectDto& state, int backRowAttackPenalty, IncreasingIdGenerator& effectIds,
               BattleEventPublisher& eventPublisher)
    : m_Identity(state),
      m_BattleRewardPrediction(state.BattleRewardPrediction),
      m_EffectIds(effectIds),
      m_EventPublisher(eventPublisher),
      m_Energy(state.Energy),
      m_PlayerBoard(state.PlayerTeamId, state.GkSlotIsActive, backRowAttackPenalty),
      m_Deck(state.PlayerCardSetsReconnectDto.DeckCards),
      m_Hand(state.PlayerCardSetsReconnectDto.HandCards),
      m_FieldCards(state.PlayerCardSetsReconnectDto.FieldCards, *this, m_PlayerBoard),
      m_DiscardPile(state.PlayerCardSetsReconnectDto.DiscardCards),
      m_SkillFlipCards(state.PlayerCardSetsReconnectDto.SkillFlipCards),
      m_Permissions(state.PermissionGroupType),
      m_RoundSeed(state.RoundSeed),
      m_IsAttacker(state.IsAttacker),
      m_HasPerformedAnActionThisTurn(state.HasPerformedAnActionThisTurn)
{
    // Both events go out at construction without a comparison, whereas `SetPlayerPermissions`
    // stays silent when the group is the same.
    m_EventPublisher.OnPermissionsUpdated.Raise({{PlayerId(), PlayerName()}, Summary(m_Permissions)});
    m_EventPublisher.OnPlayerRoleUpdated.Raise({{PlayerId(), PlayerName()}, m_IsAttacker});
}

// Keeps only the addresses, so both objects must stay alive for as long as the player uses them.
void Player::TakeTheField(Player& opponent, Board& board)
{
    m_Opponent = &opponent;
    m_Board = &board;
}

// The generator comes from outside by reference, so ids continue from wherever its other users
// have left it.
int Player::NewEffectId() { return m_EffectIds.GenerateNewId(); }

PlayerReconnectDto Player::ToDto(bool isMine) const
{
    PlayerReconnectDto state;
    static_cast<BasePlayerDto&>(state) = m_Identity;
    state.IsMine = isMine;
    state.Energy = EnergyAmount();
    state.GkSlotIsActive = HasGkRights();
    state.IsAttacker = m_IsAttacker;
    state.RoundSeed = m_RoundSeed;
    state.HasPerformedAnActionThisTurn = m_HasPerformedAnActionThisTurn;
    state.PermissionGroupType = m_Permissions.CurrentPermissionGroup();
    state.PlayerCardSetsReconnectDto = {m_Deck.ToDto(), m_Hand.ToCappedDto(), m_FieldCards.ToDto(),
                                        m_DiscardPile.ToDto(), m_SkillFlipCards.ToDto()};
    // Only the player's own view carries the reward prediction. The other view gets card sets with
    // the deck and hand hidden.
    if (isMine)
        state.BattleRewardPrediction = m_BattleRewardPrediction;
    else
        state.PlayerCardSetsReconnectDto = state.PlayerCardSetsReconnectDto.HideDeckAndHandCards();
    return state;
}

// Rounds and turns

void Player::SetPlayerPermissions(PermissionGroupType group)
{
    if (m_Permissions.UpdatePlayerPermissionTypes(group))
        m_EventPublisher.OnPermissionsUpdated.Raise({{PlayerId(), PlayerName()}, Summary(m_Permissions)});
}

// Abilities that react to `OnRoundStart` already see the new seed and role, but still the hand and
// energy from before this round's draw and refill.
void Player::RoundStartInit(const PlayerRoundStartDto& roundStart)
{
    m_RoundSeed = roundStart.Seed;
    m_IsAttacker = roundStart.IsAttacker;
    m_EventPublisher.OnPlayerRoleUpdated.Raise({{PlayerId(), PlayerName()}, m_IsAttacker});
    // False leaves the slot as it is; rights are not revoked here.
    if (roundStart.HasGkRights) SetGkSlotIsActive(true);

    // All cards get their round start notice before the first `OnRoundStart` trigger goes out.
    m_FieldCards.RoundStartNotify();
    RaiseTriggerAllDeployedCards(TriggerType::OnRoundStart);

    DrawCards(roundStart.DrawCardCount);
    ChargeEnergy(roundStart.EnergyRefill, EnergyUpdateReason::RoundStartCharge);
}

void Player::RaiseTriggerAllDeployedCards(TriggerType triggerType)
{
    m_FieldCards.RaiseTriggerAllDeployedCards(triggerType);
}

void Player::SetGkSlotIsActive(bool isActive)
{
    if (m_PlayerBoard.SetGkSlotIsActive(isActive)) {
        m_EventPublisher.OnPlayerGkSlotUpdated.Raise(
            {{PlayerId(), PlayerName()}, m_PlayerBoard.CK7().SlotId(), isActive});
    }
}

void Player::DiscardGkCardAndRevokeGkRights()
{
    DiscardCardFromSlot(m_PlayerBoard.CK7(), DiscardReason::GkRightsRevoked);
    RevokeGkSlot();
}

void Player::ResetPlayerBoardAfterGoal()
{
    // The ball carrier would stay on its slot, because extraction refuses it, so the ball has to
    // be released before this call. A slot that has become empty in the meantime is passed over.
    for (const int slotNumber : m_PlayerBoard.GetAllFullSlots())
        DiscardCardFromSlot(m_PlayerBoard[slotNumber], DiscardReason::GoalScored);
}

// Energy

void Player::ChargeEnergy(int amount, EnergyUpdateReason reason)
{
    m_Energy.Charge(amount);
    AnnounceEnergyChange(amount, reason);
}

int Player::DischargeEnergy(int amount, EnergyUpdateReason reason)
{
    // Reports what was really taken: with 3 energy left, a discharge of 5 takes 3, announces -3
    // and returns 3.
    const int discharged = m_Energy.Discharge(amount);
    AnnounceEnergyChange(-discharged, reason);
    return discharged;
}

void Player::AnnounceEnergyChange(int change, EnergyUpdateReason reason)
{
    // A charge of 0, or a discharge when nothing is left, raises no event.
    if (change == 0) return;
    EnergyUpdatedEventData updated{{PlayerId(), PlayerName()}};
    updated.EnergyAmount = EnergyAmount();
    updated.SignedChangeAmount = change;
    updated.Reason = reason;
    m_EventPublisher.OnEnergyUpdated.Raise(std::move(updated));
}

// Deck, hand and discard pile

void Player::DrawCards(int numberOfCards)
{
    std::vector<CardDto> drawnCards;
    // Stops at the requested number, at a full hand or when the deck yields no card. With room for
    // 2 cards, a request for 5 draws 2.
    for (int i = 0; i < numberOfCards && m_Hand.CanReceiveCard(); ++i) {
        auto card = m_Deck.DrawACardForHand();
        if (!card) break;
        m_Hand.AddCard(*std::move(card));
        // `card` has been moved from by now, so the event's copy is read back from the hand.
        drawnCards.push_back(m_Hand.Cards().back());
    }
    // The events go out even if no card was drawn.
    m_EventPublisher.OnCardsDrawnToHand.Raise(
        {{PlayerId(), PlayerName()}, std::move(drawnCards), m_Deck.Count()});
    AnnounceDeck();
    AnnounceHand();
}

void Player::Revitalize()
{
    // The copy must be taken before the pile is emptied: it refills the deck and also goes into
    // the event.
    const CardSetDto discardedCards = m_DiscardPile.ToDto();
    m_DiscardPile.ExtractAllCards();
    AnnounceDiscardPile();

    for (const CardDto& card : discardedCards.Cards) m_Deck.AddCard(FaceDown(card));
    // The seed is the one from the last `RoundStartInit`, or from the reconnect state before that.
    // The event below reports the deck's order, so it has to be filled after the shuffle.
    m_Deck.Shuffle(m_RoundSeed);
    AnnounceDeck();
    OnPlayerDeckRevitalizedEventData revitalized{{PlayerId(), PlayerName()}};
    revitalized.NewCardsFromDiscardPile = discardedCards;
    revitalized.OrderedDeckCardsAfterShuffle = m_Deck.ToDto();
    revitalized.FinalDeckCardCount = m_Deck.Count();
    m_EventPublisher.OnPlayerDeckRevitalized.Raise(std::move(revitalized));
}

// The card enters the pile before its trigger is raised, so its ability can already find it there.
// Resilience comes last and may move it on to the hand. Without Resilience nothing here announces
// the pile, so that is up to the caller.
void Player::AddToDiscardPile(ActiveCard& card)
{
    m_DiscardPile.AddCard(card.ToNormalCard(CardZone::Discarded));
    card.RaiseTrigger(TriggerType::OnDiscard);
    // The ability may have emptied the pile.
    if (card.HasTrait(TraitType::Resilience) && m_DiscardPile.FindCard(card.CardId()))
        ApplyResilience(card.CardId());
}

void Player::ApplyResilience(int cardId)
{
    // Checked before the card is extracted, so that a card the hand can't take stays in the
    // discard pile.
    if (!m_Hand.CanReceiveCard()) {
        m_EventPublisher.OnTraitFailed.Raise(
            {{PlayerId(), PlayerName(), cardId}, TraitFailType::ResilienceFailedHandCannotReceiveCard});
        return;
    }
    // The card must be in the pile, since the result is dereferenced at once; `AddToDiscardPile`
    // checks this before it calls.
    m_Hand.AddCard(FaceDown(*m_DiscardPile.ExtractCard(cardId)));
    m_EventPublisher.OnResilientCardApplied.Raise(
        {{PlayerId(), PlayerName(), cardId}, m_Hand.Cards().back(), m_Hand.Count()});
    AnnounceDiscardPile();
    AnnounceHand();
}

// Cards that return to the deck or the hand pass through here, so a card of the other player that
// was open on the field or in the pile becomes hidden again.
CardDto Player::FaceDown(const CardDto& card) const { return IsMine() ? card : card.ToHiddenDto(); }

void Player::AnnounceDeck()
{
    m_EventPublisher.OnDeckUpdated.Raise({{PlayerId(), PlayerName()}, m_Deck.Count()});
}

void Player::AnnounceHand()
{
    m_EventPublisher.OnHandUpdated.Raise({{PlayerId(), PlayerName()}, Summary(m_Hand), m_Hand.Count()});
}

void Player::AnnounceDiscardPile()
{
    m_EventPublisher.OnDiscardPileUpdated.Raise({{PlayerId(), PlayerName()}, m_DiscardPile.Count()});
}

// The skill flip of a duel

std::optional<CardDto> Player::PlayerDrawDeckCardToSkillFlip(const ActiveCardDto& card)
{
    auto drawnCard = m_Deck.PlayerRevealAndDrawACardForSkillFlip(card);
    // If the deck yields nothing, no event goes out and the caller gets the empty value.
    if (drawnCard) {
        m_SkillFlipCards.AddCard(*drawnCard);
        m_EventPublisher.OnCardDrawnToSkillFlip.Raise({{PlayerId(), PlayerName()}, Summary(*drawnCard)});
        AnnounceDeck();
    }
    return drawnCard;
}

void Player::DiscardAllSkillFlipCards()
{
    // The skill flip cards are all extracted before the first one is discarded, so an `OnDiscard`
    // ability no longer finds the others there.
    for (const CardDto& card : m_SkillFlipCards.ExtractAllCards()) {
        m_EventPublisher.OnCardDiscardedFromSkillFlip.Raise({{PlayerId(), PlayerName(), card.CardId}});
        // The stored record can't raise triggers, so an active card is built from it for this
        // call.
        AddToDiscardPile(*CardFactory::CreateActiveCard(card, *this));
    }
    AnnounceDiscardPile();
}

// Cards on the field

std::shared_ptr<DeployedCard> Player::TryExtractCardFromField(Slot& slot)
{
    const auto card = FindCardOnSlot(slot);
    // The ball carrier can't leave the field this way: discards and recalls then do nothing.
    if (!card || card->HasTheBall()) return nullptr;
    // When the effects are destroyed, neither the slot nor the list holds the card any more. The
    // local shared pointer keeps it alive for the caller.
    slot.UnsetCard();
    m_FieldCards.ExtractCard(card->CardId());
    card->DestroyAllEffects();
    return card;
}

void Player::DiscardCardFromSlot(Slot& slot, DiscardReason reason)
{
    const auto card = TryExtractCardFromField(slot);
    if (!card) return;
    // Raised before the card enters the pile, so listeners hear of the discard before anything
    // that its trigger or Resilience causes.
    m_EventPublisher.OnCardDiscardedFromSlot.Raise(
        {{PlayerId(), PlayerName(), card->CardId()}, reason, slot.SlotId()});
    AddToDiscardPile(*card);
    AnnounceDiscardPile();
    m_Board->RaiseOnBoardChangedEvent();
}

// Unlike a discard, a recall raises no `OnDiscard` trigger and doesn't apply Resilience.
void Player::RecallCardFromSlot(Slot& slot)
{
    const auto card = TryExtractCardFromField(slot);
    if (!card) return;
    m_Deck.AddCard(FaceDown(card->ToNormalCard(CardZone::InDeck)));
    m_EventPublisher.OnCardRecalled.Raise(
        {{PlayerId(), PlayerName()}, card->CardId(), slot.SlotId(), m_Deck.Count()});
    AnnounceDeck();
    m_Board->RaiseOnBoardChangedEvent();
}

void Player::CleanseDeployedCard(DeployedCard& card)
{
    // The event is built after the cleansing, so its summary shows the card as it is now. The card
    // must be on a slot, because the event reads the slot's id.
    if (card.TryCleanseNegativeEffects()) {
        m_EventPublisher.OnCardCleansed.Raise({{PlayerId(), PlayerName()},
                                               card.CardId(),
                                               Summary(card.ToNormalCard(CardZone::OnTheField)),
                                               card.Slot()->SlotId()});
    }
}

void Player::ExhaustDeployedCard(DeployedCard& card)
{
    // No event goes out if the effect wasn't attached. As with cleansing, the card must be on a
    // slot.
    if (card.TryAttachDefaultExhaustEffect()) {
        m_EventPublisher.OnCardExhausted.Raise({{PlayerId(), PlayerName()},
                                                card.CardId(),
                                                Summary(card.ToNormalCard(CardZone::OnTheField)),
                                                card.Slot()->SlotId()});
    }
}

// An empty duration makes the boost permanent. A duration of 0 is not empty and still creates a
// timed effect.
void Player::BoostDeployedCard(DeployedCard& card, EffectType boost, int amount,
                               std::optional<int> durationRounds)
{
    const int effectId = NewEffectId();
    if (durationRounds)
        card.AttachBoostEffect(
            BoostTimedEffectDto(effectId, boost, amount, *durationRounds, *durationRounds));
    else
        card.AttachBoostEffect(BoostPermanentEffectDto(effectId, boost, amount));
}

}
