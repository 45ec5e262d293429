/*
 * Checks the card catalogue against the rules of the battle without playing one. Most tests walk
 * over the abilities of all cards and compare them with the enumerations or with the function
 * lists in AbilityUtils. They guard the data: a card that is added or changed has to fit here
 * before a match can rely on it. The last test looks at the starter decks that accounts receive.
 */
#include "Catalogue/Catalogue.h"
#include "EnumNames.h"
#include "Rules/AbilityUtils.h"

#include <gmock/gmock.h>

#include <set>

using namespace BattleEngine;
using namespace LocalServer;
using OlvexApp::DigitalCard, OlvexApp::EnumName;
using CardAbility = OlvexApp::Ability;

namespace {

using Names = std::set<std::string>;

// Collects names and not numbers, so that a difference between two sets is printed in readable
// words.
template <class E>
Names All()
{
    Names members;
    for (const OlvexApp::EnumMember& member : OlvexApp::EnumMembers<E>()) members.insert(member.Name);
    return members;
}

/// The values that one member has in the abilities of the catalogue.
template <class E>
Names Used(std::optional<E> CardAbility::*member)
{
    // Members without a value are skipped, as an ability need not have this kind of target or
    // duration.
    Names used;
    for (const DigitalCard& card : Catalogue::Cards())
        for (const CardAbility& ability : card.Abilities)
            if (ability.*member) used.insert(EnumName(*(ability.*member)).toStdString());
    return used;
}

// For members that each ability has. An optional member fits this template as well, but the one
// above is more specialised and is chosen for it.
template <class E>
Names Used(E CardAbility::*member)
{
    Names used;
    for (const DigitalCard& card : Catalogue::Cards())
        for (const CardAbility& ability : card.Abilities)
            used.insert(EnumName(ability.*member).toStdString());
    return used;
}

}

TEST(CatalogueTests, HasEveryAbilityOfTheRules)
{
    // Equal sets mean that each member of the enumeration occurs on at least one card. A new
    // member in the rules therefore fails here until some card uses it.
    EXPECT_EQ(Used(&CardAbility::Trigger), All<TriggerType>());
    EXPECT_EQ(Used(&CardAbility::Function), All<FunctionType>());
    EXPECT_EQ(Used(&CardAbility::PositionalTarget), All<Positional>());
    EXPECT_EQ(Used(&CardAbility::SelfRelativeTarget), All<MyTeamRelative>());
    EXPECT_EQ(Used(&CardAbility::OpponentRelativeTarget), All<EnemyTeamRelative>());
    EXPECT_EQ(Used(&CardAbility::Duration), All<EffectExpiryType>());

    TraitType traits{};
    std::set<QString> names;
    for (const DigitalCard& card : Catalogue::Cards()) {
        traits = traits | card.Trait;
        names.insert(card.Name);
    }
    // 127 is 1 + 2 + 4 + 8 + 16 + 32 + 64: all seven lowest bits are set, so each of these traits
    // is on some card.
    EXPECT_EQ(static_cast<int>(traits), 127);
    // A name used twice would be in the set once and make it smaller than the catalogue.
    EXPECT_EQ(names.size(), Catalogue::Cards().size());
}

/// What `AbilityUtils` says of a function also goes for the cards that have it.
TEST(CatalogueTests, AimsAndCountsAsTheRulesDo)
{
    using namespace AbilityUtils;
    for (const DigitalCard& card : Catalogue::Cards())
        for (const CardAbility& ability : card.Abilities) {
            // Puts the card and the function in front of each failure in this round of the loop.
            SCOPED_TRACE(card.Name.toStdString() + ": " + EnumName(ability.Function).toStdString());
            // Any one of the three targets is enough.
            const bool hasFormation =
                ability.PositionalTarget || ability.SelfRelativeTarget || ability.OpponentRelativeTarget;
            // These are equalities, so they fail both ways: when a listed function lacks its value
            // and when an unlisted one has it. A Stat of 0 counts as no amount.
            EXPECT_EQ(Contains(HasFormationFunctions, ability.Function), hasFormation);
            EXPECT_EQ(Contains(HasAmountFunctions, ability.Function), ability.Stat != 0);
            EXPECT_EQ(Contains(HasDurationFunctions, ability.Function), ability.Duration.has_value());
            // A recall may help either side.
            EXPECT_TRUE(IsFunctionBeneficial(ability.Function, ability.TargetSelf) ||
                        ability.Function == FunctionType::Recall);
        }
}

TEST(CatalogueTests, HasNoAbilityThatComesTooLate)
{
    for (const DigitalCard& card : Catalogue::Cards())
        for (const CardAbility& ability : card.Abilities) {
            const bool changesTheField =
                AbilityUtils::Contains(AbilityUtils::HasFormationFunctions, ability.Function);
            // Each trigger forbids only what could no longer take effect at its moment. Other
            // triggers are not restricted.
            switch (ability.Trigger) {
            case TriggerType::OnGoalScore:
            case TriggerType::OnGoalReceive:
                EXPECT_FALSE(changesTheField) << card.Name.toStdString() << ": the field is cleared next";
                break;
            case TriggerType::OnCounterAttack:
                // The current round counts as the first of a duration, so a value of 1 ends with
                // the round that is already over.
                EXPECT_FALSE(ability.Function == FunctionType::Exhaust || ability.DurationValue == 1)
                    << card.Name.toStdString() << ": the round is over";
                // A value of 2 does reach the next round, but defence is of no use there to the
                // side that attacks.
                EXPECT_FALSE(ability.Function == FunctionType::BoostDefense && ability.DurationValue == 2)
                    << card.Name.toStdString() << ": in the next round the team attacks";
                break;
            case TriggerType::OnRoundStart:
                EXPECT_FALSE(ability.Function == FunctionType::Cleanse)
                    << card.Name.toStdString() << ": everybody is rested";
                EXPECT_FALSE(card.IsGoalKeeper())
                    << card.Name.toStdString() << ": no goalkeeper stays so long";
                break;
            default: break;
            }
        }
}

TEST(CatalogueTests, GivesEveryAccountACompleteDeck)
{
    for (int account = 0; account < 30; ++account) {
        const std::vector<int> deck = Catalogue::StarterDeck(account);
        // The set drops repeated cards, so 20 means twenty different ones. Thirty accounts are
        // tried because the deck depends on the account.
        EXPECT_EQ(std::set(deck.begin(), deck.end()).size(), 20u);
        EXPECT_EQ(std::ranges::count_if(deck, [](int id) { return Catalogue::FindCard(id)->IsGoalKeeper(); }),
                  1);
    }
    // Without this, one fixed deck for everybody would pass the loop above.
    EXPECT_NE(Catalogue::StarterDeck(1), Catalogue::StarterDeck(2));
}
