#pragma once

#include "Contracts/AbilityDto.h"

#include <QUrl>

/// The icons of what cards can do. The address is empty where there is no icon.
namespace OlvexApp::CardIcons {

QUrl Of(BattleEngine::FunctionType function);
QUrl Of(BattleEngine::TriggerType trigger);
/// Of a single trait.
QUrl Of(BattleEngine::TraitType trait);
/// Of a single attribute.
QUrl Of(BattleEngine::PersonalAttribute attribute);
/// A small pitch that marks the positions which an ability affects.
QUrl Of(const BattleEngine::AbilityTargetingDto& targeting);
/// By the name in a text's tag, "fn-Stun".
QUrl OfTag(const QString& name);

}
