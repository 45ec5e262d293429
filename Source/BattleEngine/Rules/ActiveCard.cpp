/*
 * Compares a trigger with the one that a card's ability waits for, then either announces it and
 * executes the ability or announces that its condition has failed.
 */
#include "Rules/ActiveCard.h"

#include "Rules/Ability.h"
#include "Rules/BattleEventPublisher.h"
#include "Rules/Player.h"

namespace BattleEngine {

namespace {

std::optional<TriggerFailType> ToFailType(TriggerType triggerType)
{
    switch (triggerType) {
    case TriggerType::OnBackRowDeploy: return TriggerFailType::BackRowDeployFailure;
    case TriggerType::OnReplace: return TriggerFailType::ReplaceFailure;
    case TriggerType::OnSecondClub: return TriggerFailType::SecondClubFailure;
    case TriggerType::OnThirdClub: return TriggerFailType::ThirdClubFailure;
    default: return {};
    }
}

}

ActiveCard::ActiveCard(const CardDto& card, Player& owner)
    : m_Owner(owner),
      m_CardId(card.CardId),
      m_CardInfo(card.CardInfoDto)
{}

ActiveCard::~ActiveCard() = default;

void ActiveCard::RaiseTrigger(TriggerType triggerType)
{
    if (!WaitsFor(triggerType)) return;
    // `OnDiscard` skips the field check, so it still reaches a card that answers false here.
    if (triggerType != TriggerType::OnDiscard && !CanReceiveFieldTriggers()) return;

    // Taken before the ability runs, since that may move the card or remove it from the field.
    const auto slotId = Slot() ? std::optional(Slot()->SlotId()) : std::nullopt;
    m_Owner.EventPublisher().OnAbilityTriggerRaised.Raise(
        {{m_Owner.PlayerId(), m_Owner.PlayerName(), m_CardId}, triggerType, slotId});
    m_Ability->Execute();
}

void ActiveCard::FailTrigger(TriggerType triggerType)
{
    if (!WaitsFor(triggerType)) return;
    // Triggers without a fail type of their own, such as `OnDiscard`, fail without an
    // announcement.
    if (const auto failType = ToFailType(triggerType))
        m_Owner.EventPublisher().OnAbilityTriggerFailed.Raise(
            {{m_Owner.PlayerId(), m_Owner.PlayerName(), m_CardId}, *failType});
}

bool ActiveCard::WaitsFor(TriggerType triggerType) const
{
    return m_Ability && m_Ability->Trigger() == triggerType;
}

}
