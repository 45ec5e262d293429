/*
 * Carries out the four turn actions: deploying, passing, moving and using a card. They don't check
 * the request again and dereference what the hand, board and field return, so the matching
 * validator must have accepted it on the same state. State changes, events and card triggers are
 * interleaved, so abilities act on a half-finished action and the order of the steps matters. Each
 * action also sets m_HasPerformedAnActionThisTurn. A pass and a deployed football grabber share
 * RaisePassTheBallTriggers.
 */
#include "Rules/Player.h"

#include "Rules/BattleEventPublisher.h"
#include "Rules/Board.h"
#include "Rules/CardFactory.h"

/// What a player does in a turn, once the rules have allowed it.
namespace BattleEngine {

std::shared_ptr<DeployedCard> Player::DeployACard(const DeployCardRequestDto& request)
{
    // Copied by value, because the cost, the deployment event and the new field card are all taken
    // from it after it has left the hand.
    const CardDto handCard = *m_Hand.ExtractCard(request.CardId);
    const int cost = handCard.CardInfoDto->DeployEnergyCost;
    CardExtractedFromHandEventData extracted{{PlayerId(), PlayerName()}};
    extracted.FinalHandCardCount = m_Hand.Count();
    extracted.CardId = request.CardId;
    extracted.HandSummary = Summary(m_Hand);
    m_EventPublisher.OnCardExtractedFromHand.Raise(std::move(extracted));
    PayEnergy(cost, EnergyUpdateReason::DeployCost);

    Slot& slot = *m_PlayerBoard.FindSlot(request.SlotId);
    const auto replacedCard = FindCardOnSlot(slot);
    if (replacedCard) {
        // Goes off before the discard, while the old card still stands on its slot.
        replacedCard->RaiseTrigger(TriggerType::OnReplaced);
        // The ability may have brought the ball to this very card, which then would not leave its slot.
        if (replacedCard->HasTheBall()) m_Board->TheBall().ChangeBallCarrier(nullptr);
        DiscardCardFromSlot(slot, DiscardReason::Replaced);
    }

    const auto card = CardFactory::CreateFreshDeployedCard(handCard, *this, slot);
    m_EventPublisher.OnCardDeployed.Raise(
        {{PlayerId(), PlayerName()}, request.CardId, card->ToDto(), request.SlotId, cost, Summary(handCard)});
    slot.SetNewCard(*card);
    // Must come before RaiseDeployTriggers, whose club count looks only at the cards on the field
    // and has to include this one.
    m_FieldCards.AddCard(card);
    m_Board->TheBall().NotifyCardDeployed(card);

    RaiseDeployTriggers(*card, replacedCard != nullptr);
    if (card->HasTrait(TraitType::FootballGrabber)) DeployedCardTryGrabTheBall(card);

    AnnounceHand();
    m_HasPerformedAnActionThisTurn = true;
    return card;
}

void Player::RaiseDeployTriggers(DeployedCard& card, bool replacedACard)
{
    // An unmet condition is reported to the card through FailTrigger rather than passed over in
    // silence.
    const auto raiseOrFail = [&card](TriggerType triggerType, bool isMet) {
        isMet ? card.RaiseTrigger(triggerType) : card.FailTrigger(triggerType);
    };

    card.RaiseTrigger(TriggerType::OnDeploy);
    raiseOrFail(TriggerType::OnBackRowDeploy, card.Slot()->SlotType() == SlotType::Back);
    raiseOrFail(TriggerType::OnReplace, replacedACard);

    // The new card counts itself. With one club mate already on the field the count is 2, so
    // OnSecondClub is raised and OnThirdClub fails; with two it is 3 and both are raised.
    const int clubMates = CountOfClubIdDeployedCards(card.CardInfo()->FootballerMetaDataDto.ClubId);
    raiseOrFail(TriggerType::OnSecondClub, clubMates >= 2);
    raiseOrFail(TriggerType::OnThirdClub, clubMates >= 3);
}

void Player::DeployedCardTryGrabTheBall(const std::shared_ptr<DeployedCard>& footballGrabberCard)
{
    const auto passer = m_FieldCards.FindBallCarrier();
    // The ball must be with a team-mate: the grab fails when no card of this side carries it, or
    // when the new card already does.
    const bool canGrab =
        passer && passer != footballGrabberCard && m_IsAttacker && footballGrabberCard->CanClaimTheBall();
    if (!canGrab) {
        m_EventPublisher.OnTraitFailed.Raise(
            {{PlayerId(), PlayerName(), footballGrabberCard->CardId()}, TraitFailType::FootballGrabFailed});
        return;
    }
    // Unlike PassTheBall, this raises no OnBallPassed and does not call ExhaustDeployedCard for
    // the passer.
    m_Board->TheBall().ChangeBallCarrier(footballGrabberCard);
    RaisePassTheBallTriggers(*passer, *footballGrabberCard);
}

bool Player::PassTheBall(const PassTheBallRequestDto& request)
{
    const auto passer = m_FieldCards.FindBallCarrier();
    const auto receiver = FindDeployedCard(request.BallReceiverCardId);

    BallPassedEventData passed{{PlayerId(), PlayerName()}};
    passed.BallPasserCardId = passer->CardId();
    passed.BallReceiverCardId = receiver->CardId();
    m_EventPublisher.OnBallPassed.Raise(std::move(passed));
    m_Board->TheBall().ChangeBallCarrier(receiver);
    ExhaustDeployedCard(*passer);
    RaisePassTheBallTriggers(*passer, *receiver);

    m_HasPerformedAnActionThisTurn = true;
    // Only the fast permission makes a pass end the turn. It is read after the triggers have run.
    return m_Permissions.PassTheBallPermissionType() == PermissionType::FastPassTheBall;
}

void Player::RaisePassTheBallTriggers(DeployedCard& passer, DeployedCard& receiver)
{
    passer.RaiseTrigger(TriggerType::OnBallPass);
    receiver.RaiseTrigger(TriggerType::OnBallReceive);
    m_FieldCards.NotifyPassCompletedAllDeployedCards();
}

void Player::MoveCard(const MoveCardRequestDto& request)
{
    const auto card = FindDeployedCard(request.MoveOriginCardId);
    Slot& origin = *card->Slot();
    Slot& destination = *m_PlayerBoard.FindSlot(request.MoveDestinationSlotId);
    // Looked up before the slots change, since the search goes by the card id stored in the slot
    // and SetNewCard below overwrites it.
    const auto otherCard = FindCardOnSlot(destination);

    origin.UnsetCard();
    destination.SetNewCard(*card);
    if (otherCard) {
        origin.SetNewCard(*otherCard);
        CardsSwappedEventData swapped{{PlayerId(), PlayerName()}};
        swapped.OriginCardId = card->CardId();
        swapped.DestinationCardId = otherCard->CardId();
        swapped.OriginSlotId = origin.SlotId();
        swapped.DestinationSlotId = destination.SlotId();
        m_EventPublisher.OnCardsSwapped.Raise(std::move(swapped));
    } else {
        CardMovedEventData moved{{PlayerId(), PlayerName()}};
        moved.OriginCardId = card->CardId();
        moved.OriginSlotId = origin.SlotId();
        moved.DestinationSlotId = destination.SlotId();
        m_EventPublisher.OnCardMoved.Raise(std::move(moved));
    }

    // In a swap only the card that was asked to move is exhausted and gets OnMove, not the one it
    // changes places with.
    ExhaustDeployedCard(*card);
    card->RaiseTrigger(TriggerType::OnMove);
    m_HasPerformedAnActionThisTurn = true;
}

void Player::UseCard(const UseCardRequestDto& request)
{
    const auto card = FindDeployedCard(request.CardId);
    // Paid before OnUse, so the ability already works with the reduced energy.
    PayEnergy(*card->UsableAbilityEnergyCost(), EnergyUpdateReason::UseCost);
    card->NotifyAbilityUsed();
    card->RaiseTrigger(TriggerType::OnUse);
    m_HasPerformedAnActionThisTurn = true;
}

}
