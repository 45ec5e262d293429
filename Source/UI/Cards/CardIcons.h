#pragma once

#include "Contracts/AbilityDto.h"

#include <QUrl>

/// The icons of what cards can do. Nothing has an empty address.
namespace OlvexApp::CardIcons {

QUrl Of(BattleEngine::FunctionType function);
QUrl Of(BattleEngine::TriggerType trigger);
/// Of a single trait.
QUrl Of(BattleEngine::TraitType trait);
/// Of a single attribute.
QUrl Of(BattleEngine::PersonalAttribute attribute);
/// A small pitch, with the places lit that an ability reaches.
QUrl Of(const BattleEngine::AbilityTargetingDto& targeting);
/// By the name in a text's tag, "fn-Stun".
QUrl OfTag(const QString& name);

}
