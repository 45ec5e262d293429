#pragma once

#include "Contracts/Enumerations.h"
#include "OrderedMap.h"
#include "Sound/SoundAssetBundle.h"

#include <QVector3D>

namespace OlvexApp {

/// What is seen and heard of an ability. There may be no template, and no sound.
struct AbilityFeedback
{
    QString Template;
    /// Shown by templates that serve several abilities.
    QString Picture;
    QVector3D Offset;
    SharedSound Sound;
};

/// Picks an effect for each trigger and each function of an ability: AbilityFeedbacks.json among the assets.
namespace AbilityTriggerFeedbackLib {

AbilityFeedback SelectTriggerVfx(BattleEngine::TriggerType trigger);
AbilityFeedback SelectFunctionVfx(BattleEngine::FunctionType function);

}

}
