/*
 * Checks the words that players read about abilities, traits, attributes and failures. The first
 * tests go through every enum value and every kind of target with the real tables, so a new value
 * without a text is noticed. The later tests put a small store of made-up texts in place of the
 * tables, which makes visible which value lands in which placeholder. Both ways need loaded
 * translations before a text is asked for.
 */
#include "Cards/AbilityDescription.h"
#include "EnumNames.h"
#include "Exceptions.h"
#include "Texts/ITranslationStore.h"
#include "Texts/Localization.h"

#include <gmock/gmock.h>

using namespace testing;

namespace OlvexApp::AbilityDescription {

using enum EAbilityTriggerResult;

template <class E>
static std::vector<E> All()
{
    // "None" is left out, since it has no words of its own and GetPaNameId, for one, throws for
    // it.
    std::vector<E> all;
    for (const EnumMember& member : EnumMembers<E>())
        if (QString(member.Name) != "None") all.push_back(E(member.Value));
    return all;
}

static std::vector<AbilityTargetingDto> AllTargets()
{
    // Each target has exactly one of mates, enemies and place. A place relative to the card fixes
    // the side, while a fixed place occurs for both sides.
    std::vector<AbilityTargetingDto> all;
    for (const auto mates : All<MyTeamRelative>()) all.push_back({true, {}, mates, {}});
    for (const auto enemies : All<EnemyTeamRelative>()) all.push_back({false, {}, {}, enemies});
    for (const auto place : All<Positional>())
        for (const bool isOwn : {true, false}) all.push_back({isOwn, place, {}, {}});
    return all;
}

/// Everything that players may read about a card.
static QStringList AllTexts(ELanguage language)
{
    QStringList texts;
    const auto addName = [&](const QString& id) {
        texts += Localization::Instance()->GetText(id, {}, language);
    };
    for (const auto trigger : All<TriggerType>()) {
        addName(GetTriggerNameId(trigger));
        // Pairs each trigger with each function, for energy 2, a value of 3 and a duration of 2
        // rounds.
        for (const auto function : All<FunctionType>())
            texts += ResolveAbility(1, {{trigger, 2}, {function, {true, Positional::All, {}, {}}, 3, 2}});
    }
    for (const auto function : All<FunctionType>()) addName(GetFunctionNameId(function));
    for (const auto& target : AllTargets()) {
        addName(GetFormationNameId(target));
        // One trigger and one function are enough here, as the target is what varies. The duration
        // is left empty, so the wording without a limit is covered too.
        texts += ResolveAbility(1, {{TriggerType::OnMove}, {FunctionType::BoostAttack, target, 3, {}}});
        texts += GetFailedAbilityDescription(FailedByFormation, {}, {}, {}, target);
    }
    for (const auto trait : All<TraitType>()) {
        addName(GetTraitNameId(trait));
        texts += ResolveTrait(trait, 3);
    }
    for (const auto attribute : All<PersonalAttribute>()) {
        addName(GetPaNameId(attribute));
        texts += ResolvePaDesc(attribute, 2);
    }
    for (const auto reason : All<TriggerFailType>())
        texts += GetFailedAbilityDescription(FailedByTrigger, reason);
    for (const auto reason : All<FunctionFailType>())
        texts += GetFailedAbilityDescription(FailedByFunction, {}, reason);
    for (const auto reason : All<TraitFailType>())
        texts += GetFailedAbilityDescription(FailedByTrait, {}, {}, reason);
    // Without a reason, the general text for failures has to be found.
    texts += GetFailedAbilityDescription(FailedByTrigger);
    return texts;
}

TEST(AbilityDescription, FindsWordsForEverythingInBothLanguages)
{
    Localization tables;
    ASSERT_TRUE(tables.LoadTranslations().IsDone());
    for (const ELanguage language : {ELanguage::Persian, ELanguage::Arabic}) {
        // The Resolve functions take no language and use the current one, so it is set before the
        // texts are collected.
        tables.SetLanguage(language);
        // "digicard_" would be an id for which no text was found, and "{" a placeholder that
        // nothing filled, such as {ICON}.
        for (const QString& text : AllTexts(language))
            for (const QString leftover : {"digicard_", "{", "$$", "^^"})
                EXPECT_FALSE(text.contains(leftover)) << text.toStdString();
    }
}

/// A text id ends with the name of what it is about, or with a part of it.
template <class E>
static void ExpectOwnIds(QString (*idOf)(E), const QString& start)
{
    for (const E value : All<E>()) {
        const QString id = idOf(value);
        // Brings the id into the form of the enum name. "digicard_function_name_boost_defence"
        // becomes "boost_defence", "boostdefence" and then "boostdefense", with which the
        // lower-case name of BoostDefense ends.
        const QString word = QString(id).remove(start).remove('_').replace("defence", "defense");
        EXPECT_TRUE(id.startsWith(start) && EnumName(value).toLower().endsWith(word)) << id.toStdString();
    }
}

TEST(AbilityDescription, MixesNoNamesUp)
{
    ExpectOwnIds(&GetTriggerNameId, "digicard_trigger_name_");
    ExpectOwnIds(&GetFunctionNameId, "digicard_function_name_");
    ExpectOwnIds(&GetTraitNameId, "digicard_trait_name_");
    ExpectOwnIds(&GetPaNameId, "digicard_pa_name_");
    for (const auto& [isOwn, place, mates, enemies] : AllTargets()) {
        // Whichever optional is set decides the start. An enemy target at Positional::Wingers has
        // to give "positional_enemy_wingers".
        const QString start = mates     ? "relative_team_"
                              : enemies ? "relative_enemy_"
                              : isOwn   ? "positional_team_"
                                        : "positional_enemy_";
        const QString name = mates ? EnumName(*mates) : enemies ? EnumName(*enemies) : EnumName(*place);
        EXPECT_EQ(GetFormationStr({isOwn, place, mates, enemies}), start + name.toLower());
    }
}

/// Has a few texts that show which values were filled in.
class FilledAbilityDescription : public Test, ITranslationStore
{
protected:
    FilledAbilityDescription()
    {
        // Has to come before the loading, which takes its texts from the current store.
        Current = this;
        EXPECT_TRUE(Texts.LoadTranslations().IsDone());
    }
    // Leaves no pointer to a destroyed store behind for the next test.
    ~FilledAbilityDescription() override { Current = nullptr; }

private:
    Task<std::shared_ptr<const Translation>> Load(QString) override
    {
        // The same few texts for every name that is asked for. Short words such as "own" and
        // "enemy" show in a result which text was chosen.
        const QHash<QString, QString> texts{
            {"digicard_formation_target_team", "own"},
            {"digicard_formation_target_enemy", "enemy"},
            {"digicard_trigger_desc_use", "{ICON} for {ENERGY}:"},
            {"digicard_function_desc_boost_defence", " {SIDE} {TARGETING} +{STAT} {DURATION}"},
            {"digicard_formation_desc_positional_enemy_wingers", "{ICON}"},
            {"digicard_duration_desc_temporary", "{ICON} {DURATION_VALUE}"},
            {"digicard_trait_desc_goalkeeper", "{ICON} +{STAT}"},
            {"digicard_formation_desc_relative_team_behind", "behind"},
            {"digicard_formation_name_relative_enemy_acrossme", "across"},
            {"digicard_duration_desc_permanent", "always"},
            {"digicard_function_fail_exhaust", "{SIDE1} {SIDE2} {TARGETING}"},
            {"digicard_trait_fail_football_grab", "{SIDE}"},
            {"digicard_fail_fallback", "failed"}};
        co_return std::make_shared<Translation>(texts);
    }
    void SaveLanguage(ELanguage) override {}

    Localization Texts;
};

TEST_F(FilledAbilityDescription, TellsWhenWhomAndHowLong)
{
    AbilityDto ability{{TriggerType::OnUse, 4},
                       {FunctionType::BoostDefense, {false, Positional::Wingers, {}, {}}, 3, 1}};
    // The icon and the energy 4 fill the trigger's text. Then come the side, the wingers' icon,
    // the value 3 and the text for a limited duration with its 1 round.
    EXPECT_EQ(ResolveAbility(1, ability),
              ")<sprite name=tg-OnUse>( for 4: enemy )<sprite name=fm-pos-enemy-Wingers>( "
              "+3 )<sprite name=gn-Time>( 1");

    // A place relative to the card counts before a fixed place, and 0 rounds mean no limit.
    ability.AbilityFunctionDto.AbilityTargetingDto = {true, Positional::Wingers, MyTeamRelative::Behind, {}};
    ability.AbilityFunctionDto.DurationRounds = 0;
    EXPECT_THAT(ResolveAbility(1, ability).toStdString(), EndsWith(": own behind +3 always"));
}

TEST_F(FilledAbilityDescription, KnowsSingleTraitsOnly)
{
    EXPECT_EQ(ResolveTrait(TraitType::GoalKeeper, 5), ")<sprite name=tt-GoalKeeper>( +5");
    // Two traits combined have no text of their own, so they are refused instead of being
    // described by one of the two.
    EXPECT_THROW(ResolveTrait(TraitType::Fast | TraitType::Range, 5), ArgumentException);
    EXPECT_THROW(GetPaNameId(PersonalAttribute::None), ArgumentException);
}

TEST_F(FilledAbilityDescription, TellsWhyNothingHappened)
{
    const AbilityTargetingDto across{false, {}, {}, EnemyTeamRelative::AcrossMe};
    // The target is on the enemy's side, so {SIDE1} becomes "enemy" and {SIDE2} the other side,
    // "own". The place appears by its name, not by its description.
    EXPECT_EQ(GetFailedAbilityDescription(FailedByFunction, {}, FunctionFailType::FormationAlreadyExhausted,
                                          {}, across),
              "enemy own across");
    // Without a target, the side is the player's own.
    EXPECT_EQ(GetFailedAbilityDescription(FailedByTrait, {}, {}, TraitFailType::FootballGrabFailed), "own");
    // No reason is given, so the fallback text is used. Success, below, has nothing to explain and
    // gives an empty text.
    EXPECT_EQ(GetFailedAbilityDescription(FailedByFunction), "failed");
    EXPECT_EQ(GetFailedAbilityDescription(Success), "");
}

}
