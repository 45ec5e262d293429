#include "Events/Lottery/LotteryHistoryList.h"

#include "DeferredCall.h"
#include "Layout/ScrollRectHelper.h"
#include "Lottery/LotteryManager.h"
#include "Scene.h"

namespace OlvexApp {

void LotteryHistoryList::Update(int highlightedLottery)
{
    const auto& lotteries = LotteryManager::Instance()->ArchiveItems;
    while (m_Rows.size() < lotteries.size()) {
        auto* const row = m_Rows.emplace_back(Instantiate<LotteryHistoryUI>(m_ItemTemplate, Content()));
        row->OnExpanded.Add({this, &LotteryHistoryList::OnItemExpanded});
    }
    for (std::size_t i = 0; i < m_Rows.size(); ++i) {
        SetActive(m_Rows[i], i < lotteries.size());
        if (i < lotteries.size())
            m_Rows[i]->Init(lotteries[i]->Content, lotteries[i]->Content.Id == highlightedLottery);
    }
    m_IsEmpty = lotteries.empty();
    emit updated();
}

void LotteryHistoryList::OnItemExpanded(LotteryHistoryUI* expanded)
{
    for (LotteryHistoryUI* const row : m_Rows)
        if (row != expanded && row->IsActive() && row->IsExpanded()) row->ToggleExpand();
}

void LotteryHistoryList::ScrollTo(int lotteryId)
{
    const auto isIt = [=](const LotteryHistoryUI* row) {
        return row->IsActive() && row->Model().Id == lotteryId;
    };
    const auto row = std::ranges::find_if(m_Rows, isIt);
    if (row == m_Rows.end()) return;
    // The row has opened by then.
    DeferredCall::Delayed(this, 0.35, {this, [this, row = *row] { Focus(row); }});
}

void LotteryHistoryList::Focus(const LotteryHistoryUI* row)
{
    const double place = ScrollRectHelper::CalculateNormalizedPosition(this, row, 0.5, 0.5).y();
    ScrollRectHelper::AnimateScrollVertical(this, VerticalPosition(), place, 0.5);
}

}
