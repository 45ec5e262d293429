/*
 * Checks the effects that lie on a deployed card: penalties, boosts, exhaustion, pass counters and
 * the cooldown of an ability. The fixture puts one card into a TwoSides, with its effects either
 * written into the record beforehand or attached by the test. The tests then call the card
 * directly and compare its forces and the event types that its changes left in the log. Reading
 * the log through TakeEvents also empties it, so a later check sees just what came after.
 */
#include "Json.h"
#include "Rules/Slot.h"
#include "TwoSides.h"

using namespace BattleEngine;
using testing::ElementsAre;

namespace {

// The 2 is the energy cost of using the ability, which UsableAbilityEnergyCost gives back.
AbilityDto AbilityOn(TriggerType trigger)
{
    return {.AbilityTriggerDto = {trigger, 2}, .AbilityFunctionDto = {.Type = FunctionType::AddEnergy}};
}

/// One card on the centre back's slot, and what is announced about it.
class EffectTest : public testing::Test
{
protected:
    // Effects passed in are part of the record, so the card starts with them and no event is
    // raised for attaching them. A further call replaces m_Sides, so a reference from an earlier
    // call must not be used after it.
    DeployedCard& Deploy(CardInfoDto info, std::optional<DeployedCardEffectsDto> effects = {})
    {
        auto side = Side(TeamId::A);
        side.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ACB4, 1, std::move(info))};
        side.PlayerCardSetsReconnectDto.FieldCards.Cards[0].DeployedCardEffectsDto = std::move(effects);
        m_Sides = std::make_unique<TwoSides>(side, Side(TeamId::B));
        return *m_Sides->FindCard(1);
    }

    std::vector<EventType> TakeEvents()
    {
        const auto types = m_Sides->Log.Types();
        m_Sides->Log.Clear();
        return types;
    }

    std::unique_ptr<TwoSides> m_Sides;
};

}

using enum EventType;

TEST_F(EffectTest, ForcesAddUpTheBoostsAndThePenaltyOfTheSlot)
{
    // The boosts of a case add up to 2, one timed and one permanent. Without a boost, 2 - 3 gives
    // a modified attack of -1, shown as 0. Range leaves the penalty out, so the attack stays 2. In
    // the last case 2 + 2 - 1 gives 3, and the defence is 4 + 2.
    const struct
    {
        CardInfoDto Info;
        std::optional<EffectType> Boost;
        int Penalty, Attack, ShownAttack, Defence;
    } cases[] = {
        {{.AttackValue = 2, .DefenseValue = 4}, {}, -3, -1, 0, 4},
        {{.AttackValue = 2, .DefenseValue = 4, .TraitTypes = TraitType::Range}, {}, -3, 2, 2, 4},
        {{.AttackValue = 2, .DefenseValue = 4}, EffectType::BoostAttack, 0, 4, 4, 4},
        {{.AttackValue = 2, .DefenseValue = 4}, EffectType::BoostDefense, 0, 2, 2, 6},
        {{.AttackValue = 2, .DefenseValue = 4}, EffectType::BoostAttackDefense, -1, 3, 3, 6},
    };
    for (const auto& [info, boost, penalty, attack, shownAttack, defence] : cases) {
        DeployedCard& card = Deploy(info);
        card.SetBackRowAttackPenaltyEffect(penalty);
        if (boost) {
            card.AttachBoostEffect(BoostTimedEffectDto(90, *boost, 1, 2, 2));
            card.AttachBoostEffect(BoostPermanentEffectDto(91, *boost, 1));
        }
        SCOPED_TRACE(testing::Message() << "attack " << attack << ", defence " << defence);
        EXPECT_EQ(card.ModifiedAttackValue(), attack);
        EXPECT_EQ(card.AttackForce(), shownAttack);
        EXPECT_EQ(card.DefenseForce(), defence);
    }
}

TEST_F(EffectTest, ARoundEndsOrShortensTimedEffectsAndResetsCounters)
{
    DeployedCardEffectsDto effects;
    effects.ExhaustedEffectDto.emplace(1, 1, 1);
    effects.TikiTakaEffectDto.emplace(2, TriggerType::OnThirdPass, 2);
    effects.AbilityUseCoolDownEffectDto.emplace(3, false);
    effects.BoostEffectsDto.TimedBoostDtos = {BoostTimedEffectDto(4, EffectType::BoostAttack, 1, 1, 2),
                                              BoostTimedEffectDto(5, EffectType::BoostAttack, 2, 2, 2)};
    effects.BoostEffectsDto.PermanentBoostDtos = {BoostPermanentEffectDto(6, EffectType::BoostAttack, 4)};
    DeployedCard& card = Deploy({}, effects);

    // The exhaustion and boost 4 have one round left and end. Boost 5 goes from two rounds to one,
    // and the pass counter and the cooldown are reset rather than removed.
    card.RoundStartNotify();

    EXPECT_THAT(TakeEvents(), ElementsAre(EffectDestroyedEvent, EffectDestroyedEvent, TimedEffectReducedEvent,
                                          PerRoundEffectResetEvent, PerRoundEffectResetEvent));
    EXPECT_FALSE(card.IsExhausted());
    EXPECT_TRUE(card.IsUseAbilityAvailable());
    // Boost 5 adds 2 and the permanent boost adds 4 to a printed attack of 0.
    EXPECT_EQ(card.AttackForce(), 6);
    // Two passes had been counted, so this would have been the third. After the reset it is the
    // first, and nothing is due.
    EXPECT_FALSE(card.NotifyPassCompleted());

    card.DestroyAllEffects();
    EXPECT_EQ(card.AttackForce(), 0);
    EXPECT_THAT(TakeEvents(), ElementsAre(TikiTakaPassCountUpdatedEvent, EffectDestroyedEvent,
                                          EffectDestroyedEvent, EffectDestroyedEvent, EffectDestroyedEvent));
}

TEST_F(EffectTest, AnExhaustionThatDoesNotOutlastThePresentOneStillTakesAnId)
{
    DeployedCardEffectsDto effects;
    effects.ExhaustedEffectDto.emplace(1, 2, 2);
    DeployedCard& card = Deploy({}, effects);

    // The default exhaustion lasts one round and the present one has two left, so it is refused
    // without an event. It still uses up id 1, and the one attached below gets 2.
    EXPECT_FALSE(card.TryAttachDefaultExhaustEffect());
    EXPECT_TRUE(TakeEvents().empty());
    EXPECT_EQ(m_Sides->EffectIds.LastUsedId(), 1);
    EXPECT_EQ(card.ExhaustedSummary(), "Exhausted 2 / 2");

    EXPECT_TRUE(card.TryCleanseNegativeEffects());
    // The first call took the exhaustion away, so there is nothing left to cleanse.
    EXPECT_FALSE(card.TryCleanseNegativeEffects());
    EXPECT_TRUE(card.TryAttachDefaultExhaustEffect());
    EXPECT_THAT(TakeEvents(), ElementsAre(EffectDestroyedEvent, EffectAttachedEvent));
    EXPECT_EQ(m_Sides->EffectIds.LastUsedId(), 2);
}

TEST_F(EffectTest, ThePenaltyFollowsTheSlot)
{
    DeployedCard& card = Deploy({});
    PlayerBoard board(TeamId::A, false, -3);

    // Indexes 3 and 4 are back slots and 0 is a front slot. Moving between back slots attaches a
    // new penalty with its own id, 2, without announcing the end of the old one. The front slot
    // removes it.
    board[3].SetNewCard(card);
    board[4].SetNewCard(card);
    EXPECT_EQ(card.ToDto().DeployedCardEffectsDto->BackRowAttackPenaltyEffectDto->EffectId, 2);
    board[0].SetNewCard(card);

    EXPECT_FALSE(card.ToDto().DeployedCardEffectsDto->BackRowAttackPenaltyEffectDto);
    EXPECT_THAT(TakeEvents(), ElementsAre(EffectAttachedEvent, EffectAttachedEvent, EffectDestroyedEvent));
}

TEST_F(EffectTest, EverySecondOrThirdPassIsDue)
{
    const std::optional<TriggerType> no, second = TriggerType::OnSecondPass, third = TriggerType::OnThirdPass;
    const std::pair<TriggerType, std::vector<std::optional<TriggerType>>> cases[] = {
        {*second, {no, second, no, second}}, {*third, {no, no, third, no, no, third}}};
    for (const auto& [trigger, dueByPass] : cases) {
        // A new card for each trigger starts its count at zero.
        DeployedCard& card = Deploy({.AbilityDto = AbilityOn(trigger)});
        for (const auto& due : dueByPass) EXPECT_EQ(card.NotifyPassCompleted(), due);
    }
}

TEST_F(EffectTest, AnAbilityCanBeUsedOncePerRound)
{
    DeployedCard& card = Deploy({.AbilityDto = AbilityOn(TriggerType::OnUse)});
    EXPECT_TRUE(card.CanUseCardAbility());

    card.NotifyAbilityUsed();
    EXPECT_FALSE(card.CanUseCardAbility());
    // The cost can still be asked for while the ability is used up.
    EXPECT_EQ(card.UsableAbilityEnergyCost(), 2);

    card.RoundStartNotify();
    EXPECT_TRUE(card.CanUseCardAbility());
}

TEST_F(EffectTest, ACardBuiltFromItsRecordHasTheSameEffects)
{
    DeployedCardEffectsDto effects;
    effects.BackRowAttackPenaltyEffectDto.emplace(1, -3);
    effects.ExhaustedEffectDto.emplace(2, 1, 3);
    effects.TikiTakaEffectDto.emplace(3, TriggerType::OnThirdPass, 2);
    effects.AbilityUseCoolDownEffectDto.emplace(4, false);
    effects.BoostEffectsDto.TimedBoostDtos = {
        BoostTimedEffectDto(5, EffectType::BoostAttackDefense, 2, 1, 2)};
    effects.BoostEffectsDto.PermanentBoostDtos = {BoostPermanentEffectDto(6, EffectType::BoostDefense, 1)};

    const DeployedCardDto card = Deploy({.AttackValue = 5}, effects).ToDto();

    // Comparing the JSON texts covers the ids, amounts and rounds of the effects at once.
    EXPECT_EQ(OlvexApp::ToJson(*card.DeployedCardEffectsDto, {}), OlvexApp::ToJson(effects, {}));
    // The attack is 5 - 3 + 2. The defence below is 0 + 2 + 1, since the timed boost raises both
    // forces.
    EXPECT_EQ(card.AttackForce, 4);
    EXPECT_EQ(card.DefenceForce, 3);
    EXPECT_TRUE(card.IsExhausted);
}
