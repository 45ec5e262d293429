/*
 * Stores the effects of one card, derives its attack and defense modifiers from them and raises an
 * event through the owner's publisher for changes. Effects come in through the AttachEffect
 * overloads, for new and restored cards alike, and go out through the Destroy helpers. In between,
 * the start of a round, completed passes and the use of the ability change their counters. The
 * stored state is changed before the event is raised, because many events contain a fresh copy of
 * the card's data.
 */
#include "Rules/CardEffectHolders.h"

#include "EnumNames.h"
#include "Rules/BattleEventPublisher.h"
#include "Rules/DeployedCard.h"
#include "Rules/Player.h"

#include <utility>

namespace BattleEngine {

namespace {

// The event gets its own constant copy of the effect, so later changes to the stored effect don't
// alter what a listener has kept. Further fields follow the common part in the order in which the
// event declares them.
template <class Event, class Effect, class... Fields>
void Announce(BattleEventPublisher::Trigger<Event>& trigger, const DeployedCard& card, const Effect& effect,
              Fields&&... fields)
{
    const Player& owner = card.Owner();
    trigger.Raise(
        {{owner.PlayerId(), owner.PlayerName(), card.CardId(), std::make_shared<const Effect>(effect)},
         std::forward<Fields>(fields)...});
}

// Call this after the effect has been stored, since the card data in the event is read here.
template <class Effect>
void AnnounceAttached(const DeployedCard& card, const Effect& effect)
{
    Announce(card.Owner().EventPublisher().OnEffectAttached, card, effect, card.ToDto());
}

template <class Effect>
void AnnounceDestroyed(const DeployedCard& card, const Effect& effect)
{
    Announce(card.Owner().EventPublisher().OnEffectDestroyed, card, effect, card.ToDto());
}

template <class Effect>
void Destroy(const DeployedCard& card, std::optional<Effect>& holder)
{
    // The exchange empties the holder before the event is raised, so the card data in the event no
    // longer shows the effect. An empty holder raises nothing.
    if (const auto destroyed = std::exchange(holder, std::nullopt)) AnnounceDestroyed(card, *destroyed);
}

template <class Boost>
void Destroy(const DeployedCard& card, std::vector<Boost>& boosts, std::size_t index)
{
    // The copy is needed because erasing ends the life of the element, while the event still has
    // to describe it. The index must be within the list.
    const Boost destroyed = boosts[index];
    boosts.erase(boosts.begin() + index);
    AnnounceDestroyed(card, destroyed);
}

/// True while the effect lasts.
template <class Effect>
bool Reduce(const DeployedCard& card, Effect& effect)
{
    // An effect with 2 rounds left goes to 1, is announced and stays. One with 1 round left goes
    // to 0 and returns false without this event, and the caller must then destroy it, which raises
    // the other one.
    if (--effect.RemainingRounds <= 0) return false;
    Announce(card.Owner().EventPublisher().OnTimedEffectReduced, card, effect);
    return true;
}

bool ModifiesAttack(const BoostPermanentEffectDto& boost)
{
    return boost.EffectType == EffectType::BoostAttack || boost.EffectType == EffectType::BoostAttackDefense;
}

bool ModifiesDefense(const BoostPermanentEffectDto& boost)
{
    return boost.EffectType == EffectType::BoostDefense || boost.EffectType == EffectType::BoostAttackDefense;
}

// A boost of both values passes both tests. With a timed attack boost of 2 and a permanent attack
// and defense boost of 1, the attack sum is 3 and the defense sum is 1.
int SumOfBoosts(const BoostEffectsDto& boosts, bool (*modifies)(const BoostPermanentEffectDto&))
{
    int sum = 0;
    for (const auto& boost : boosts.TimedBoostDtos) sum += modifies(boost) ? boost.BoostAmount : 0;
    for (const auto& boost : boosts.PermanentBoostDtos) sum += modifies(boost) ? boost.BoostAmount : 0;
    return sum;
}

// The number of passes after which a trigger fires. Other triggers give 0, which a counter
// starting at 0 doesn't meet, because it is raised before it is compared.
int RequiredPassCount(TriggerType triggerType)
{
    switch (triggerType) {
    case TriggerType::OnSecondPass: return 2;
    case TriggerType::OnThirdPass: return 3;
    default: return 0;
    }
}

template <class Effect>
QString RoundsText(const Effect& effect)
{
    return QStringLiteral("%1 / %2").arg(effect.RemainingRounds).arg(effect.TotalRounds);
}

// A value that the boost doesn't touch is shown as 0, so each boost text has both numbers.
QString ModifierText(const BoostPermanentEffectDto& boost)
{
    return QStringLiteral(": AttackModifier:%1 DefenseModifier:%2")
        .arg(ModifiesAttack(boost) ? boost.BoostAmount : 0)
        .arg(ModifiesDefense(boost) ? boost.BoostAmount : 0);
}

QString SummaryOf(const std::optional<TikiTakaEffectDto>& counter)
{
    if (!counter) return QStringLiteral("No Tiki Taka");
    return OlvexApp::EnumName(counter->TriggerType) + QStringLiteral(": %1/%2")
                                                          .arg(counter->ObservedPassCount)
                                                          .arg(RequiredPassCount(counter->TriggerType));
}

QString SummaryOf(const std::optional<AbilityUseCoolDownEffectDto>& cooldown)
{
    if (!cooldown) return QStringLiteral("No Ability Use Effect");
    return cooldown->IsUseAvailable ? QStringLiteral("Use Ready") : QStringLiteral("Use On Cooldown");
}

}

// The penalty is added with its own sign, so only a negative one lowers the attack: -1 with boosts
// of 3 gives 2. The result may be below 0.
int CardEffectHolders::TotalAttackModifier() const
{
    const auto& penalty = m_Effects.BackRowAttackPenaltyEffectDto;
    return (penalty ? penalty->Penalty : 0) + SumOfBoosts(m_Effects.BoostEffectsDto, ModifiesAttack);
}

int CardEffectHolders::TotalDefenseModifier() const
{
    return SumOfBoosts(m_Effects.BoostEffectsDto, ModifiesDefense);
}

QString CardEffectHolders::ExhaustedSummary() const
{
    const auto& exhaustion = m_Effects.ExhaustedEffectDto;
    if (!exhaustion) return QStringLiteral("Not Exhausted");
    return "Exhausted " + RoundsText(*exhaustion);
}

// The first four texts have fixed places, followed by the timed and then the permanent boosts. An
// empty boost list still gives one text, so there are at least six.
QStringList CardEffectHolders::EffectSummaries() const
{
    const auto& penalty = m_Effects.BackRowAttackPenaltyEffectDto;
    const auto& [timedBoosts, permanentBoosts] = m_Effects.BoostEffectsDto;
    QStringList summaries{QStringLiteral("Back Row Attack Penalty: %1").arg(penalty ? penalty->Penalty : 0),
                          ExhaustedSummary(), SummaryOf(m_Effects.TikiTakaEffectDto),
                          SummaryOf(m_Effects.AbilityUseCoolDownEffectDto)};
    for (const auto& boost : timedBoosts)
        summaries += "Timed Boost " + RoundsText(boost) + ModifierText(boost);
    if (timedBoosts.empty()) summaries += "Timed Boost No Boost" + ModifierText(BoostPermanentEffectDto());
    for (const auto& boost : permanentBoosts) summaries += "Permanent Boost" + ModifierText(boost);
    if (permanentBoosts.empty()) summaries += "Permanent Boost" + ModifierText(BoostPermanentEffectDto());
    return summaries;
}

// A card without this effect can't use its ability at will, whatever ability it has.
bool CardEffectHolders::IsUseAbilityAvailable() const
{
    const auto& cooldown = m_Effects.AbilityUseCoolDownEffectDto;
    return cooldown && cooldown->IsUseAvailable;
}

// Triggers that need no counter attach nothing and take no effect id.
void CardEffectHolders::CreateNewEffectsByTrigger(TriggerType triggerType)
{
    switch (triggerType) {
    case TriggerType::OnUse:
        return AttachEffect(AbilityUseCoolDownEffectDto(m_Card.Owner().NewEffectId(), true));
    case TriggerType::OnSecondPass:
    case TriggerType::OnThirdPass:
        return AttachEffect(TikiTakaEffectDto(m_Card.Owner().NewEffectId(), triggerType));
    default: return;
    }
}

// Restored effects keep their ids and are announced as attached, just like new ones. Boosts are
// added to those present, so a second call would double them.
void CardEffectHolders::CreateExistingEffects(const DeployedCardEffectsDto& effects)
{
    if (effects.BackRowAttackPenaltyEffectDto) AttachEffect(*effects.BackRowAttackPenaltyEffectDto);
    if (effects.ExhaustedEffectDto) AttachEffect(*effects.ExhaustedEffectDto);
    if (effects.TikiTakaEffectDto) AttachEffect(*effects.TikiTakaEffectDto);
    if (effects.AbilityUseCoolDownEffectDto) AttachEffect(*effects.AbilityUseCoolDownEffectDto);
    for (const auto& boost : effects.BoostEffectsDto.TimedBoostDtos) AttachEffect(boost);
    for (const auto& boost : effects.BoostEffectsDto.PermanentBoostDtos) AttachEffect(boost);
}

// Replaces an earlier penalty without announcing that one as destroyed.
void CardEffectHolders::AttachEffect(const BackRowAttackPenaltyEffectDto& effect)
{
    m_Effects.BackRowAttackPenaltyEffectDto = effect;
    AnnounceAttached(m_Card, effect);
}

void CardEffectHolders::AttachEffect(const ExhaustedEffectDto& effect)
{
    auto& current = m_Effects.ExhaustedEffectDto;
    // With 2 rounds left, a new exhaustion of 1 or 2 rounds is dropped without an event, and one
    // of 3 rounds takes its place.
    if (current && effect.RemainingRounds <= current->RemainingRounds) return;
    current = effect;
    AnnounceAttached(m_Card, effect);
}

void CardEffectHolders::AttachEffect(const TikiTakaEffectDto& effect)
{
    m_Effects.TikiTakaEffectDto = effect;
    AnnounceAttached(m_Card, effect);
}

void CardEffectHolders::AttachEffect(const AbilityUseCoolDownEffectDto& effect)
{
    m_Effects.AbilityUseCoolDownEffectDto = effect;
    AnnounceAttached(m_Card, effect);
}

// Boosts add up: an equal boost becomes a second entry, with its own rounds.
void CardEffectHolders::AttachEffect(const BoostTimedEffectDto& effect)
{
    m_Effects.BoostEffectsDto.TimedBoostDtos.push_back(effect);
    AnnounceAttached(m_Card, effect);
}

void CardEffectHolders::AttachEffect(const BoostPermanentEffectDto& effect)
{
    m_Effects.BoostEffectsDto.PermanentBoostDtos.push_back(effect);
    AnnounceAttached(m_Card, effect);
}

void CardEffectHolders::RoundStartNotifyEffects()
{
    ReduceTimedEffects();
    ResetPerRoundEffects();
}

void CardEffectHolders::ReduceTimedEffects()
{
    auto& exhaustion = m_Effects.ExhaustedEffectDto;
    if (exhaustion && !Reduce(m_Card, *exhaustion)) Destroy(m_Card, exhaustion);

    auto& boosts = m_Effects.BoostEffectsDto.TimedBoostDtos;
    // The index moves on only when the boost stays, because erasing shifts the next one into its
    // place. With 1 and 2 rounds left, the first is destroyed, and the second moves to index 0 and
    // is reduced to 1 in the same pass.
    for (std::size_t i = 0; i < boosts.size();) {
        if (Reduce(m_Card, boosts[i]))
            ++i;
        else
            Destroy(m_Card, boosts, i);
    }
}

// The events are raised even if the pass count was already 0 or the ability was still ready.
void CardEffectHolders::ResetPerRoundEffects()
{
    auto& publisher = m_Card.Owner().EventPublisher();
    if (auto& counter = m_Effects.TikiTakaEffectDto) {
        counter->ObservedPassCount = 0;
        Announce(publisher.OnPerRoundEffectReset, m_Card, *counter);
    }
    if (auto& cooldown = m_Effects.AbilityUseCoolDownEffectDto) {
        cooldown->IsUseAvailable = true;
        Announce(publisher.OnPerRoundEffectReset, m_Card, *cooldown);
    }
}

// For a trigger on the second pass, the first call counts to 1 and returns nothing. The second
// reaches 2, sets the count back to 0 and returns the trigger, so two more passes in the same
// round fire it again. The event of that second pass shows 0 passes, and its last field tells that
// the trigger has fired.
std::optional<TriggerType> CardEffectHolders::NotifyPassCompleted()
{
    if (!m_Effects.TikiTakaEffectDto) return {};

    TikiTakaEffectDto& counter = *m_Effects.TikiTakaEffectDto;
    const TriggerType triggerType = counter.TriggerType;
    const bool isJustTriggered = ++counter.ObservedPassCount == RequiredPassCount(triggerType);
    if (isJustTriggered) counter.ObservedPassCount = 0;

    const Player& owner = m_Card.Owner();
    owner.EventPublisher().OnTikiTakaPassCountUpdated.Raise(
        {{owner.PlayerId(), owner.PlayerName()}, m_Card.CardId(), counter, isJustTriggered});
    return isJustTriggered ? std::optional(triggerType) : std::nullopt;
}

// Makes the ability unavailable until the next round start. Without the cooldown effect nothing
// changes and no event is raised.
void CardEffectHolders::NotifyAbilityUsed()
{
    auto& cooldown = m_Effects.AbilityUseCoolDownEffectDto;
    if (!cooldown) return;
    cooldown->IsUseAvailable = false;

    const Player& owner = m_Card.Owner();
    owner.EventPublisher().OnAbilityUsed.Raise(
        {{owner.PlayerId(), owner.PlayerName()}, m_Card.CardId(), *cooldown});
}

void CardEffectHolders::DestroyBackRowAttackPenaltyEffect()
{
    Destroy(m_Card, m_Effects.BackRowAttackPenaltyEffectDto);
}

bool CardEffectHolders::CleanseNegativeEffects()
{
    // Must be read before the effect is destroyed, as afterwards it would be false in every case.
    const bool wasExhausted = IsExhausted();
    Destroy(m_Card, m_Effects.ExhaustedEffectDto);
    return wasExhausted;
}

// Each effect gets its own event, and the card data in it shows the effects that are still left.
// Boosts go from the front, so they are announced in the order in which they were attached.
void CardEffectHolders::DestroyAllEffects()
{
    Destroy(m_Card, m_Effects.BackRowAttackPenaltyEffectDto);
    Destroy(m_Card, m_Effects.ExhaustedEffectDto);
    Destroy(m_Card, m_Effects.TikiTakaEffectDto);
    Destroy(m_Card, m_Effects.AbilityUseCoolDownEffectDto);
    while (!m_Effects.BoostEffectsDto.TimedBoostDtos.empty())
        Destroy(m_Card, m_Effects.BoostEffectsDto.TimedBoostDtos, 0);
    while (!m_Effects.BoostEffectsDto.PermanentBoostDtos.empty())
        Destroy(m_Card, m_Effects.BoostEffectsDto.PermanentBoostDtos, 0);
}

}
