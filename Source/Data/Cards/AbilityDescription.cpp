#include "Cards/AbilityDescription.h"

#include "EnumNames.h"
#include "Exceptions.h"
#include "JsonHelper.h"
#include "Log.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

#include <boost/mp11/algorithm.hpp>

namespace OlvexApp::AbilityDescription {

using StringHelper::Placeholders, StringHelper::Translate, StringHelper::TranslateTemplate;

namespace {

/// The words for an enumeration in text ids, in the order of its members. `None` has no word.
template <class E>
class Words
{
public:
    consteval Words(const char* words) : m_Words(words)
    {
        if (std::ranges::count(std::string_view(words), ' ') + 1 != Count())
            throw "Each member but `None` needs a word.";
    }

    QString operator[](E value) const
    {
        const auto members = EnumMembers<E>().last(Count());
        const auto found = std::ranges::find(members, std::int64_t(value), &EnumMember::Value);
        if (found == members.end()) throw ArgumentException("There are no words for " + EnumName(value));
        const auto place = found - members.begin();
        return QString(m_Words).section(u' ', place, place);
    }

private:
    static constexpr std::ptrdiff_t Count()
    {
        std::ptrdiff_t count = 0;
        boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>(
            [&](auto member) { count += member.name != std::string_view("None"); });
        return count;
    }

    const char* m_Words;
};

constexpr Words<TriggerType> TriggerStr =
    "use on_deploy on_third_club on_backrow_deploy on_third_pass on_discard on_goal_score on_ball_receive "
    "on_ball_pass on_move on_replace on_replaced on_second_club on_second_pass on_goal_receive "
    "on_counter_attack on_round_start";
constexpr Words<FunctionType> FunctionStr =
    "add_energy remove_energy steal_energy boost_attack boost_defence boost_attack_defence exhaust cleanse "
    "draw_card revitalizer recall stun";
constexpr Words<TraitType> TraitTypeStr =
    "fast goalkeeper range long_ball long_move resilience football_grabber";
constexpr Words<PersonalAttribute> PaStr = "control speed accuracy power leadership";

constexpr Words<Positional> PositionalTargetingStr =
    "leftlane rightlane bothlanes wingers leftwing rightwing fullbacks leftback rightback centerlane "
    "centerfront centersupport frontrow supportrow all";
constexpr Words<MyTeamRelative> MyTeamTargetingStr =
    "totheleft totheright adjacent behind infrontof samerow samelane self";
constexpr Words<EnemyTeamRelative> EnemyTeamTargetingStr = "acrossme samerow samelane";

constexpr Words<TriggerFailType> TriggerFailStr = "on_backrow_deploy on_replace on_second_club on_third_club";
constexpr Words<FunctionFailType> FunctionFailStr =
    "remove_energy steal_energy exhaust cleanse draw_card_deck_empty draw_card_hand_full revitalizer recall";
constexpr Words<TraitFailType> TraitFailStr = "resilience_full_hand football_grab";

/// The text in the player's language, with its icon.
QString Describe(const QString& id, const QString& iconPrefix, const QString& iconName)
{
    const QString text = Translate("digicard_" + id, {}, Localization::Instance()->Language());
    return TranslateTemplate(text, {GetIconTemplateValue(iconPrefix, iconName)});
}

QString Finish(const QString& text)
{
    return StringHelper::RemoveConsecutiveCharacters(text, u' ').replace("$$", ")").replace("^^", "(");
}

/// A formation as text ids and icons call it.
struct Formation
{
    QString Id;
    QString Icon;
};

/// With several targets, a place relative to the card counts before a fixed place.
Formation FormationOf(const AbilityTargetingDto& targeting)
{
    if (const auto mates = targeting.MyTeamRelativeTarget)
        return {"relative_team_" + MyTeamTargetingStr[*mates], "rel-team-" + EnumName(*mates)};
    if (const auto enemies = targeting.EnemyTeamRelativeTarget)
        return {"relative_enemy_" + EnemyTeamTargetingStr[*enemies], "rel-enemy-" + EnumName(*enemies)};
    if (const auto place = targeting.PositionalTarget) {
        const QString side = targeting.TargetsMyTeam ? "team" : "enemy";
        return {"positional_" + side + '_' + PositionalTargetingStr[*place],
                "pos-" + side + '-' + EnumName(*place)};
    }
    return {};
}

std::array<Placeholder, 3> Sides(bool targetsMyTeam)
{
    QString target = Translate(StringIds::DigitalCard::FormationTargetTeam);
    QString other = Translate(StringIds::DigitalCard::FormationTargetEnemy);
    if (!targetsMyTeam) std::swap(target, other);
    return {{{"{SIDE}", target}, {"{SIDE1}", target}, {"{SIDE2}", other}}};
}

}

QString TextOf(const std::function<QString()>& describe)
{
    try {
        return describe();
    } catch (const Exception& unknown) {
        Log::Exception(unknown);
        return {};
    }
}

QString ResolveAbility(int cardId, const AbilityDto& ability)
{
    Log::Trace(QStringLiteral("[Ability Description] card %1. input: ").arg(cardId) +
               JsonHelper::Serialize(ability));
    const auto& [trigger, function] = ability;
    const std::optional<int> rounds = function.DurationRounds;
    const QString duration = rounds > 0 ? "duration_desc_temporary" : "duration_desc_permanent";
    const Formation formation = FormationOf(function.AbilityTargetingDto);
    const QString target =
        formation.Id.isEmpty() ? "" : Describe("formation_desc_" + formation.Id, "fm", formation.Icon);
    const auto [side, side1, side2] = Sides(function.AbilityTargetingDto.TargetsMyTeam);

    const QString when = Describe("trigger_desc_" + TriggerStr[trigger.Type], "tg", EnumName(trigger.Type));
    const QString what =
        Describe("function_desc_" + FunctionStr[function.Type], "fn", EnumName(function.Type));
    return Finish(TranslateTemplate(when + ' ' + what,
                                    {{"{ENERGY}", QString::number(trigger.UseEnergyCost.value_or(0))},
                                     {"{STAT}", QString::number(function.Amount.value_or(0))},
                                     {"{TARGETING}", target},
                                     {"{DURATION}", Describe(duration, "gn", "Time")},
                                     {"{DURATION_VALUE}", rounds ? QString::number(*rounds) : ""},
                                     side,
                                     side1,
                                     side2,
                                     {"{ICON-ATTACK}", GetIconTag("gn", "Attack")},
                                     {"{ICON-DEFENSE}", GetIconTag("gn", "Defense")},
                                     {"{ICON-FAST}", GetIconTag("gn", "Fast")},
                                     {"{ICON-PHASE-FAST}", GetIconTag("gn", "PhaseFast")},
                                     {"{ICON-ENERGY}", GetIconTag("gn", "Energy")},
                                     {"{ICON-PA}", GetIconTag("gn", "PA")},
                                     {"{ICON-SKILLFLIP}", GetIconTag("gn", "SkillFlip")}}));
}

QString ResolveTrait(TraitType trait, int defense)
{
    Placeholders values{{"{ICON-PHASE-FAST}", GetIconTag("gn", "PhaseFast")}};
    if (trait == TraitType::GoalKeeper) values.emplace_back("{STAT}", QString::number(defense));
    return Finish(
        TranslateTemplate(Describe("trait_desc_" + TraitTypeStr[trait], "tt", EnumName(trait)), values));
}

QString ResolvePaDesc(PersonalAttribute attribute, int assist)
{
    return Finish(TranslateTemplate(StringIds::DigitalCard::PaDescription,
                                    {{"{NUM}", QString::number(assist)},
                                     {"{VALUE}", Translate(GetPaNameId(attribute))},
                                     GetIconTemplateValue("pa", EnumName(attribute)),
                                     {"{ICON-SKILLFLIP}", GetIconTag("gn", "SkillFlip")}}));
}

QString GetFailedAbilityDescription(EAbilityTriggerResult result,
                                    std::optional<TriggerFailType> triggerFailure,
                                    std::optional<FunctionFailType> functionFailure,
                                    std::optional<TraitFailType> traitFailure,
                                    std::optional<AbilityTargetingDto> targeting)
{
    const auto findId = [&]() -> QString {
        switch (result) {
        case EAbilityTriggerResult::FailedByTrigger:
            return "digicard_trigger_fail_" + TriggerFailStr[triggerFailure.value()];
        case EAbilityTriggerResult::FailedByFormation:
            return "digicard_formation_fail_" + GetFormationStr(targeting.value());
        case EAbilityTriggerResult::FailedByFunction:
            return "digicard_function_fail_" + FunctionFailStr[functionFailure.value()];
        case EAbilityTriggerResult::FailedByTrait:
            return "digicard_trait_fail_" + TraitFailStr[traitFailure.value()];
        default: return "";
        }
    };
    try {
        const AbilityTargetingDto target = targeting.value_or(AbilityTargetingDto{.TargetsMyTeam = true});
        const auto [side, side1, side2] = Sides(target.TargetsMyTeam);
        return Finish(TranslateTemplate(
            findId(), {{"{TARGETING}", Translate(GetFormationNameId(target))}, side, side1, side2}));
    } catch (const std::exception&) {
        return Translate("digicard_fail_fallback");
    }
}

QString GetPaNameId(PersonalAttribute attribute) { return "digicard_pa_name_" + PaStr[attribute]; }
QString GetFunctionNameId(FunctionType function) { return "digicard_function_name_" + FunctionStr[function]; }
QString GetTriggerNameId(TriggerType trigger) { return "digicard_trigger_name_" + TriggerStr[trigger]; }
QString GetTraitNameId(TraitType trait) { return "digicard_trait_name_" + TraitTypeStr[trait]; }

QString GetFormationNameId(const AbilityTargetingDto& targeting)
{
    return "digicard_formation_name_" + GetFormationStr(targeting);
}
QString GetFormationStr(const AbilityTargetingDto& targeting) { return FormationOf(targeting).Id; }

QString GetIconTag(const QString& prefix, const QString& name)
{
    return "$$<sprite name=" + prefix + '-' + name + ">^^";
}
Placeholder GetIconTemplateValue(const QString& prefix, const QString& name)
{
    return {"{ICON}", GetIconTag(prefix, name)};
}

}
