#include "Progression/Profile/LevelRoadLevelView.h"

#include "Account/UserProfile.h"
#include "Layout/TransformHelper.h"
#include "SceneChange.h"

namespace OlvexApp {

void LevelRoadUnlockableFeature::Init(const CardSetDtoExtended& pack, bool unlocked)
{
    m_Pack = PackFace::Of(pack);
    m_IsUnlocked = unlocked;
    emit changed();
}

void LevelRoadLevelView::Bind(const std::shared_ptr<IRoadItemViewModel>& item)
{
    const auto& level = static_cast<const UserLevelRoadLevelViewModel&>(*item);
    const int lead = level.UserLevel - level.Number;
    // `Clear` hides all rewards, and `Add` shows them again. With a `SceneChange`, a pressed button doesn't
    // notice.
    const SceneChange change;
    m_Unlockables->Clear();
    for (const int id : level.LevelData->CardSets) {
        const auto& packs = UserProfile::Current()->Economy->CardSets;
        const auto pack = std::ranges::find(packs, id, &CardSetDtoExtended::Id);
        if (pack != packs.end())
            m_Unlockables->Add(m_UnlockableTemplate)->Init(**pack, lead >= 0);
        else
            Log::Error(QStringLiteral("[LevelRoad] There is no card pack %1.").arg(id));
    }
    m_Rewards->Clear();
    for (const auto& reward : level.Rewards) m_Rewards->Add(nullptr)->Bind(reward);
    m_IsSpecial = m_Unlockables->Count() > 0;
    ShowLevel(level.Number, level.Score(), lead);
    TransformHelper::ForceRebuildAllLayoutsImmediate(this);
}

}
