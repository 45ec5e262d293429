/*
 * Keeps one row for each archived lottery, keyed by its id. UpdateRows matches the rows to the
 * archive, and Update then initializes them all again with the new highlight. When a row opens,
 * its event closes the others.
 */
#include "Events/Lottery/LotteryHistoryList.h"

#include "DeferredCall.h"
#include "Layout/ScrollRectHelper.h"
#include "Lottery/LotteryManager.h"
#include "Scene.h"

namespace OlvexApp {

void LotteryHistoryList::Update(int highlightedLottery)
{
    UpdateRows();
    for (const auto& lottery : LotteryManager::Instance()->ArchiveItems)
        m_Rows[lottery->Content.Id]->Init(lottery->Content, lottery->Content.Id == highlightedLottery);
}

void LotteryHistoryList::UpdateRows()
{
    auto before = std::exchange(m_Rows, {});
    const QQuickItem* last = nullptr;
    for (const auto& lottery : LotteryManager::Instance()->ArchiveItems) {
        LotteryHistoryUI*& row = m_Rows[lottery->Content.Id];
        // Taking the known rows out of `before` leaves in it just those whose lottery has left the
        // archive; they are destroyed below.
        if (const auto known = before.extract(lottery->Content.Id)) {
            row = known.mapped();
        } else {
            row = Instantiate<LotteryHistoryUI>(m_ItemTemplate, Content());
            row->OnExpanded.Add({this, &LotteryHistoryList::OnItemExpanded});
            row->Init(lottery->Content, false);
        }
        // Stacks kept and new rows alike in the order of ArchiveItems.
        if (last) row->stackAfter(last);
        last = row;
    }
    for (const auto& [id, row] : before) Destroy(row);
    m_IsEmpty = m_Rows.empty();
    emit updated();
}

void LotteryHistoryList::OnItemExpanded(LotteryHistoryUI* expanded)
{
    // Collapsing raises no OnExpanded, so this doesn't call itself again.
    for (const auto& [id, row] : m_Rows)
        if (row != expanded && row->IsExpanded()) row->Collapse();
}

void LotteryHistoryList::ScrollTo(int lotteryId)
{
    // The row has opened by then.
    DeferredCall::Delayed(this, 0.35, {this, [=, this] { Focus(lotteryId); }});
}

void LotteryHistoryList::Focus(int lotteryId)
{
    const auto row = m_Rows.find(lotteryId);
    // Scrolling to an id without a row, such as Nothing, has no effect.
    if (row == m_Rows.end()) return;
    const double place = ScrollRectHelper::CalculateNormalizedPosition(this, row->second, 0.5, 0.5).y();
    ScrollRectHelper::AnimateScrollVertical(this, VerticalPosition(), place, 0.5);
}

}
