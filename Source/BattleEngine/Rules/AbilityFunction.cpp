/*
 * Checks an ability's record, then carries the ability out on a player or on the cards in a
 * formation. Execute resolves the target player, collects the cards if the function needs them,
 * and hands over to one method per function type. Those methods change the battle through Player
 * and announce through the owner's event publisher, first that the function ran on a target and
 * then the change itself. Card functions share RunOnEach, and those that cost a card the ball go
 * through HitEach. Failures are announced as events and not thrown.
 */
#include "Rules/AbilityFunction.h"

#include "EnumNames.h"
#include "Exceptions.h"
#include "Rules/AbilityUtils.h"
#include "Rules/BattleEventPublisher.h"
#include "Rules/Player.h"
#include "Rules/TheBall.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace BattleEngine {

namespace {

bool AimsAtFormation(FunctionType type)
{
    return AbilityUtils::Contains(AbilityUtils::HasFormationFunctions, type);
}

/// "Boost Attack" for `BoostAttack`.
QString Title(FunctionType type)
{
    // Matches the empty place between a lower-case and an upper-case letter, so the replacement
    // inserts a space and removes nothing. BoostAttackDefense becomes "Boost Attack Defense".
    static const QRegularExpression wordStart(QStringLiteral("(?<=[a-z])(?=[A-Z])"));
    return OlvexApp::EnumName(type).replace(wordStart, QStringLiteral(" "));
}

bool IsExhausted(const std::shared_ptr<DeployedCard>& card) { return card->IsExhausted(); }
bool HasTheBall(const std::shared_ptr<DeployedCard>& card) { return card->HasTheBall(); }

}

// Throws for a record that can't describe an ability, but returns none for a valid one whose card
// merely has no slot. Callers can thus tell bad data from an ability that doesn't apply yet.
std::optional<AbilityFunction> AbilityFunction::TryCreate(const AbilityFunctionDto& function,
                                                          ActiveCard& ownerCard)
{
    // A number outside the enumeration would otherwise count as a function on a whole player, and
    // the switch in Execute would silently do nothing.
    if (!OlvexApp::IsMember(function.Type))
        throw OlvexApp::ArgumentException(QStringLiteral("Could not find function type"));

    const AbilityTargetingDto& targeting = function.AbilityTargetingDto;
    // Only the side matters here. Any formation in the record is left out of the targeting.
    if (!AimsAtFormation(function.Type))
        return AbilityFunction(function, AbilityTargeting::OfPlayer(targeting.TargetsMyTeam), ownerCard);

    const auto formation = AbilityTargeting::TryCreateFormationTargeting(targeting);
    if (!formation) {
        throw OlvexApp::ArgumentException(
            QStringLiteral("Could not create %1 ability's Formation Targeting").arg(Title(function.Type)));
    }
    // Checked after the formation, so a record without one is reported even for a card that isn't
    // on the field.
    if (!ownerCard.Slot()) return {};
    return AbilityFunction(function, *formation, ownerCard);
}

// A missing amount counts as 0. A missing duration is kept as missing, because it means a
// permanent effect.
AbilityFunction::AbilityFunction(const AbilityFunctionDto& function, AbilityTargeting targeting,
                                 ActiveCard& ownerCard)
    : m_Type(function.Type),
      m_Amount(function.Amount.value_or(0)),
      m_DurationRounds(function.DurationRounds),
      m_Targeting(std::move(targeting)),
      m_OwnerCard(&ownerCard)
{}

void AbilityFunction::Execute() const
{
    // The side is relative to the owner of the card, so the same record reaches different players
    // depending on who holds it.
    Player& target = m_Targeting.GetTargetPlayer(m_OwnerCard->Owner());
    // For a function on a whole player the list stays empty and isn't used. The card methods below
    // can rely on getting at least one card.
    const Cards cards = AimsAtFormation(m_Type) ? FindCardsInFormation(target) : Cards();
    if (AimsAtFormation(m_Type) && cards.empty()) return AnnounceEmptyFormation();

    switch (m_Type) {
    case FunctionType::AddEnergy: return AddEnergy(target);
    case FunctionType::RemoveEnergy: return RemoveEnergy(target);
    case FunctionType::StealEnergy: return StealEnergy(target);
    case FunctionType::BoostAttack: return Boost(target, cards, EffectType::BoostAttack);
    case FunctionType::BoostDefense: return Boost(target, cards, EffectType::BoostDefense);
    case FunctionType::BoostAttackDefense: return Boost(target, cards, EffectType::BoostAttackDefense);
    case FunctionType::Exhaust: return Exhaust(target, cards);
    case FunctionType::Cleanse: return Cleanse(target, cards);
    case FunctionType::DrawCard: return DrawCard(target);
    case FunctionType::Revitalizer: return Revitalize(target);
    case FunctionType::Recall: return Recall(target, cards);
    case FunctionType::Stun: return Stun(target, cards);
    }
}

QString AbilityFunction::ToString() const
{
    const QString type = OlvexApp::EnumName(m_Type);
    const QString targeting = m_Targeting.ToString();
    // A boost with amount 2 and duration 3 ends in "For 3 Round" on a second line. Without a
    // duration it ends in "Permanent".
    if (AbilityUtils::GetFunctionHasDuration(m_Type)) {
        const QString duration = m_DurationRounds ? u"For %1 Round"_s.arg(*m_DurationRounds) : u"Permanent"_s;
        return u"%1 %2 %3 \r\n\t\t%4"_s.arg(type, QString::number(m_Amount), targeting, duration);
    }
    const QString text = type + ' ' + targeting;
    const bool hasAmount = AbilityUtils::Contains(AbilityUtils::HasAmountFunctions, m_Type);
    return hasAmount ? text + ' ' + QString::number(m_Amount) : text;
}

void AbilityFunction::AddEnergy(Player& target) const
{
    AnnounceRanOn(target);
    target.ChargeEnergy(m_Amount, EnergyUpdateReason::AddEnergy);
}

void AbilityFunction::RemoveEnergy(Player& target) const
{
    // Checked before the announcement, so that a run with nothing to remove is reported only as a
    // failure.
    if (target.EnergyAmount() <= 0) return AnnounceFailure(FunctionFailType::NoEnergyToRemove);
    AnnounceRanOn(target);
    target.DischargeEnergy(m_Amount, EnergyUpdateReason::RemoveEnergy);
}

void AbilityFunction::StealEnergy(Player& target) const
{
    // The target is the one who gains. With TargetsMyTeam set, the owner's team is charged and the
    // enemy pays.
    Player& victim = target.Opponent();
    if (victim.EnergyAmount() <= 0) return AnnounceFailure(FunctionFailType::NoEnergyToSteal);
    AnnounceRanOn(target);
    // The gain is what the discharge reports, not m_Amount, so the two sides stay in step if they
    // differ.
    const int stolen = victim.DischargeEnergy(m_Amount, EnergyUpdateReason::RemoveEnergy);
    target.ChargeEnergy(stolen, EnergyUpdateReason::AddEnergy);
}

void AbilityFunction::DrawCard(Player& target) const
{
    if (target.Deck().IsEmpty()) return AnnounceFailure(FunctionFailType::NoDeckCardToDraw);
    // Tested once, before the first draw. With an amount above 1, the later draws are left to
    // DrawCards.
    if (!target.Hand().CanReceiveCard())
        return AnnounceFailure(FunctionFailType::CantDrawHandCannotReceiveCard);
    AnnounceRanOn(target);
    target.DrawCards(m_Amount);
}

void AbilityFunction::Revitalize(Player& target) const
{
    if (target.DiscardPile().IsEmpty()) return AnnounceFailure(FunctionFailType::NoCardToRevitalize);
    AnnounceRanOn(target);
    target.Revitalize();
}

void AbilityFunction::AnnounceRanOn(const Player& target) const
{
    const Player& owner = m_OwnerCard->Owner();
    owner.EventPublisher().OnAbilityFunctionRanOnTarget.Raise(
        {{owner.PlayerId(), owner.PlayerName(), m_OwnerCard->CardId()}, m_Type, target.PlayerId()});
}

void AbilityFunction::AnnounceEmptyFormation() const
{
    const Player& owner = m_OwnerCard->Owner();
    owner.EventPublisher().OnAbilityFormationFailed.Raise(
        {{owner.PlayerId(), owner.PlayerName(), m_OwnerCard->CardId()},
         FormationFailType::NoDeployedCardFoundInFormation,
         m_Targeting.FormationName(),
         m_Targeting.ToDto()});
}

AbilityFunction::Cards AbilityFunction::FindCardsInFormation(const Player& target) const
{
    // The slot of the owner card is read at each run, so a relative formation follows a card that
    // has moved. Empty slots are skipped. The shared pointers keep the cards alive even if a step
    // takes them off the field.
    Cards cards;
    for (const int slotNumber : m_Targeting.GetTargetingSlots(m_OwnerCard->Slot()->SlotNumber()))
        if (auto card = target.FindCardOnSlot(target.PlayerBoard()[slotNumber]))
            cards.push_back(std::move(card));
    return cards;
}

// Announces and acts card by card, so each announcement comes directly before its own change. The
// lookup compares the object as well as the id, so only the very card found at the start is acted
// on.
void AbilityFunction::RunOnEach(const Player& target, const Cards& cards, const auto& act) const
{
    const Player& owner = m_OwnerCard->Owner();
    for (const auto& card : cards) {
        // A card that was discarded may have taken others off the field with its own ability.
        if (target.FindDeployedCard(card->CardId()) != card) continue;
        // Must come before the action, which may take the card off the slot that is read here.
        owner.EventPublisher().OnAbilityFunctionRanOnTarget.Raise(
            {{owner.PlayerId(), owner.PlayerName(), m_OwnerCard->CardId()},
             m_Type,
             target.PlayerId(),
             card->Slot()->SlotId(),
             card->CardId()});
        act(*card);
    }
}

void AbilityFunction::HitEach(const Player& target, const Cards& cards, const auto& hit) const
{
    // Stays null unless one of the cards held the ball.
    TheBall* lostBall = nullptr;
    RunOnEach(target, cards, [&](DeployedCard& card) {
        // The ball is put down before the hit, while the card is still in place to tell that it
        // holds it.
        if (card.HasTheBall()) {
            lostBall = card.TheBall();
            lostBall->ChangeBallCarrier(nullptr);
        }
        hit(card);
    });
    // Done after all hits. If the first of two cards lost the ball and it were passed on at once,
    // the second could receive it just before being hit itself. A ball that has found a carrier in
    // the meantime stays there.
    if (lostBall && lostBall->IsOnDefaultCarrier())
        lostBall->ChangeBallCarrier(target.FindFirstCanClaimTheBallDeployedCard());
}

void AbilityFunction::Boost(Player& target, const Cards& cards, EffectType effect) const
{
    RunOnEach(target, cards, [&](DeployedCard& card) {
        target.BoostDeployedCard(card, effect, m_Amount, m_DurationRounds);
    });
}

void AbilityFunction::Stun(Player& target, const Cards& cards) const
{
    HitEach(target, cards,
            [&](DeployedCard& card) { target.DiscardCardFromSlot(*card.Slot(), DiscardReason::Stunned); });
}

void AbilityFunction::Exhaust(Player& target, const Cards& cards) const
{
    // Read before the hits, which would make the answer true for any formation. One fresh card
    // among several is enough to avoid the failure.
    const bool wereExhausted = std::ranges::all_of(cards, IsExhausted);
    HitEach(target, cards, [&](DeployedCard& card) { target.ExhaustDeployedCard(card); });
    // Comes in addition to the hits, which run even on exhausted cards. The owner card is still
    // read here, which is one reason why the caller must keep it alive.
    if (wereExhausted) AnnounceFailure(FunctionFailType::FormationAlreadyExhausted);
}

void AbilityFunction::Cleanse(Player& target, const Cards& cards) const
{
    // Taken before the cleansing, which changes what it asks about. The cards are cleansed either
    // way, and the failure only tells that none of them was exhausted.
    const bool wereFresh = std::ranges::none_of(cards, IsExhausted);
    RunOnEach(target, cards, [&](DeployedCard& card) { target.CleanseDeployedCard(card); });
    if (wereFresh) AnnounceFailure(FunctionFailType::FormationAlreadyCleansed);
}

/// `RecallCardFromSlot` leaves the ball's carrier where it is.
void AbilityFunction::Recall(Player& target, const Cards& cards) const
{
    // True only if no card without the ball is in the formation. With the carrier and one other
    // card, the other can be recalled and no failure is announced.
    const bool onlyTheBallCarrier = std::ranges::all_of(cards, HasTheBall);
    RunOnEach(target, cards, [&](DeployedCard& card) { target.RecallCardFromSlot(*card.Slot()); });
    if (onlyTheBallCarrier) AnnounceFailure(FunctionFailType::CantRecallBallCarrier);
}

void AbilityFunction::AnnounceFailure(FunctionFailType reason) const
{
    const Player& owner = m_OwnerCard->Owner();
    owner.EventPublisher().OnAbilityFunctionFailed.Raise(
        {{owner.PlayerId(), owner.PlayerName(), m_OwnerCard->CardId()}, reason, m_Targeting.ToDto()});
}

}
