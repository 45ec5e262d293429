#pragma once

#include "Battle/MatchAbilityTriggerEvent.h"
#include "Contracts/AbilityDto.h"

#include <QString>

#include <functional>

/// Tells players in words what a card can do, and why it could not do it just now.
///
/// Abilities and traits are described in the player's language, everything else in Persian. Texts speak of
/// the card, never of "you": players read them on the opponent's cards, too. They carry tags for icons,
/// ")<sprite name=fn-Stun>(", which the views draw.
namespace OlvexApp::AbilityDescription {

using namespace BattleEngine;

/// Empty if `describe` throws: a new card may have an ability that this version of the game doesn't know.
QString TextOf(const std::function<QString()>& describe);

// The first three throw for what has no words, so screens call them within `TextOf`.

/// The card's id is for the log.
QString ResolveAbility(int cardId, const AbilityDto& ability);
/// Describes a single trait. `defense` is the card's.
QString ResolveTrait(TraitType trait, int defense);
/// What the attribute and the card's assist are good for in a duel.
QString ResolvePaDesc(PersonalAttribute attribute, int assist);

/// Why an ability or a trait did nothing. If the argument that belongs to `result` is missing, the text gives
/// no reason.
QString GetFailedAbilityDescription(EAbilityTriggerResult result,
                                    std::optional<TriggerFailType> triggerFailure = {},
                                    std::optional<FunctionFailType> functionFailure = {},
                                    std::optional<TraitFailType> traitFailure = {},
                                    std::optional<AbilityTargetingDto> targeting = {});

// Text ids of short names. A value without a name throws.

QString GetPaNameId(PersonalAttribute attribute);
QString GetFunctionNameId(FunctionType function);
QString GetTriggerNameId(TriggerType trigger);
QString GetTraitNameId(TraitType trait);
QString GetFormationNameId(const AbilityTargetingDto& targeting);

/// The end of text ids about a formation, "relative_team_behind". Empty without a target.
QString GetFormationStr(const AbilityTargetingDto& targeting);

// Icon tags for text templates. Each stands between "$$" and "^^", which become ")" and "(" in the finished
// text.

using Placeholder = std::pair<QString, QString>;
QString GetIconTag(const QString& prefix, const QString& name);
Placeholder GetIconTemplateValue(const QString& prefix, const QString& name);

}
