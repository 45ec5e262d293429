/*
 * Looks up a resource's reward info, selects the matching frame and serves icon and name from that
 * info.
 */
#include "Widgets/SimpleRewardView.h"

#include "Settings/Assets.h"
#include "Texts/StringHelper.h"
#include "Widgets/RewardRarityPageHelper.h"

namespace OlvexApp {

void SimpleRewardView::Init(EResourceType type, int value)
{
    // Without the check of `m_Info`, a first call with the default type and 0 would be skipped.
    if (m_Info && type == m_Type && value == m_Value) return;
    m_Type = type;
    m_Value = value;
    m_Info = RewardLib::Get().GetRewardInfo(type);
    m_Frames->SetPage(RewardRarityPageHelper::GetPage(type), false);
    emit changed();
}

QUrl SimpleRewardView::Icon() const { return m_Info ? Assets::Url(m_Info->Icon) : QUrl(); }

QString SimpleRewardView::Name() const
{
    return m_Info ? StringHelper::Translate(m_Info->NameKey) : QString();
}

}
