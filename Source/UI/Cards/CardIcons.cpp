/*
 * Finds icons among the sprites of the global data. Functions, triggers, traits and formations are
 * looked up by the name of their enum member, attributes by their place in a list. `OfTag` needs
 * no table, since it builds the path from the name.
 */
#include "Cards/CardIcons.h"

#include "EnumNames.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"

namespace OlvexApp::CardIcons {

using namespace BattleEngine;
using Icons = OrderedMap<QString, GlobalData::Sprite>;

static const GlobalData::SpritesData::DigitalCardAbilitySpriteData& AbilitySprites()
{
    return GlobalData::Get().Sprites.DigitalCardAbilitySprites;
}

static QUrl Find(const Icons& icons, const QString& name)
{
    // The name can be missing, or its entry can be empty. Both give an empty address.
    const GlobalData::Sprite* const icon = icons.Find(name);
    return icon && !icon->isEmpty() ? Assets::Url(*icon) : QUrl();
}

QUrl Of(FunctionType function) { return Find(AbilitySprites().FunctionIcons, EnumName(function)); }
QUrl Of(TriggerType trigger) { return Find(AbilitySprites().TriggerIcons, EnumName(trigger)); }
QUrl Of(TraitType trait) { return Find(AbilitySprites().TraitIcons, EnumName(trait)); }

QUrl Of(PersonalAttribute attribute)
{
    const auto& icons = GlobalData::Get().Sprites.PersonalAttributes;
    // The icons leave out the enum's first member, so the second member has icon 0. An attribute
    // that isn't among `names` gets the index after the last name, which the size check turns away
    // as long as there are no more icons than names.
    const auto names = EnumMembers<PersonalAttribute>().subspan(1);
    const auto found = std::ranges::find(names, std::int64_t(attribute), &EnumMember::Value);
    const auto index = std::size_t(found - names.begin());
    return index < icons.size() ? Assets::Url(icons[index]) : QUrl();
}

QUrl Of(const AbilityTargetingDto& targeting)
{
    const auto& sprites = AbilitySprites();
    // The first target that is set decides, in the order own team, other team, position. Only a
    // position needs `TargetsMyTeam` to choose between the two sets of icons.
    if (const auto mates = targeting.MyTeamRelativeTarget)
        return Find(sprites.TeamRelativeFormationIcons, EnumName(*mates));
    if (const auto enemies = targeting.EnemyTeamRelativeTarget)
        return Find(sprites.EnemyRelativeFormationIcons, EnumName(*enemies));
    if (const auto place = targeting.PositionalTarget) {
        const Icons& icons = targeting.TargetsMyTeam ? sprites.TeamPositionalFormationIcons
                                                     : sprites.EnemyPositionalFormationIcons;
        return Find(icons, EnumName(*place));
    }
    return {};
}

QUrl OfTag(const QString& name) { return Assets::Url("Pictures/Cards/" + name + ".svg"); }

}
