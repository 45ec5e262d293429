#include "Battle/Effects/AbilityEffect.h"

#include "Battle/Effects/BattleTargetedAbilityFeedback.h"
#include "Layout/MiscHelper.h"

namespace OlvexApp {

std::vector<BattleTargetedAbilityFeedback*> AbilityEffect::Feedbacks()
{
    std::vector<BattleTargetedAbilityFeedback*> found;
    const auto add = [&found](BattleTargetedAbilityFeedback* feedback) { found.push_back(feedback); };
    MiscHelper::ForeachComponent<BattleTargetedAbilityFeedback>(this, true, add);
    return found;
}

}
