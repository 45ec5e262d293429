/*
 * Shows one range of ranks: sets the header and title, then adds a view for each resource whose
 * amount is above zero.
 */
#include "Collection/Draft/DraftRewardInfoGroupView.h"

#include "Scene.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"
#include "Widgets/SimpleRewardView.h"

namespace OlvexApp {

using StringHelper::TranslateTemplate;

void DraftRewardInfoGroupView::Init(const DraftRewardGroup& data, int index)
{
    // The third group and those after it share header 2: an index of 5 gives 2.
    m_Header = std::clamp(index, 0, 2);
    const QString from = QString::number(data.FromRank);
    const QString to = QString::number(data.ToRank);
    m_Title =
        data.FromRank == data.ToRank
            ? TranslateTemplate(StringIds::Draft::RewardInfoItemTitleSingleRank, {{"{NUM}", from}})
            : TranslateTemplate(StringIds::Draft::RewardInfoItemTitle, {{"{NUM1}", from}, {"{NUM2}", to}});
    emit changed();

    // Views are only added here, so Init has to run once per group view.
    for (const EResourceType type : AllResources) {
        const int amount = data.GetResourceRewardAmount(type);
        if (amount > 0)
            Instantiate<SimpleRewardView>(m_RewardViewTemplate, m_RewardsRoot)->Init(type, amount);
    }
}

}
