/*
 * Shows one archived lottery and animates its height to reveal the winners. Init takes the data
 * and opens a highlighted row, at the end of the frame if it is active, otherwise once it is
 * enabled.
 */
#include "Events/Lottery/LotteryHistoryUI.h"

#include "Analytics/Analytics.h"
#include "DeferredCall.h"
#include "Scene.h"

namespace OlvexApp {

void LotteryHistoryUI::Init(const LotteryHistoryItem& model, bool highlight)
{
    m_Model = model;
    m_IsHighlighted = highlight;
    ShowWinners();
    emit changed();
    const bool expands = highlight && !m_IsExpanded;
    // Each Init sets this anew, so one without a highlight cancels an opening that still waits.
    m_ExpandOnEnable = expands && !IsActive();
    if (expands && IsActive()) ExpandSoon();
}

void LotteryHistoryUI::OnEnabled()
{
    if (std::exchange(m_ExpandOnEnable, false)) ExpandSoon();
}

void LotteryHistoryUI::ExpandSoon()
{
    DeferredCall::EndOfFrame(this, {this, &LotteryHistoryUI::ToggleExpand});
}

void LotteryHistoryUI::ShowWinners()
{
    const auto& winners = m_Model.Winners;
    // Views are reused and never removed: after 5 winners, a lottery with 3 hides the last two
    // views.
    while (m_WinnerViews.size() < winners.size())
        m_WinnerViews.push_back(Instantiate<LotteryWinnerView>(m_WinnerItemTemplate, m_WinnersContent));
    for (std::size_t i = 0; i < m_WinnerViews.size(); ++i) {
        SetActive(m_WinnerViews[i], i < winners.size());
        if (i < winners.size()) m_WinnerViews[i]->Show(*winners[i]);
    }
}

void LotteryHistoryUI::ToggleExpand()
{
    if (!m_ExpandTween) SetExpanded(!m_IsExpanded);
}

void LotteryHistoryUI::SetExpanded(bool expanded)
{
    // Ends a running opening, so that Collapse can turn it round from the height reached so far.
    m_ExpandTween.Destroy();
    m_IsExpanded = expanded;
    if (m_IsExpanded) {
        Analytics::DesignEvent("Menu:Lottery:History:ItemExpanded");
        OnExpanded.RaiseEach(this);
    }
    emit changed();
    m_ExpandTween = Tween::Create(0.3)
                        .SetDependency(this)
                        .TweenProperty<double>(this, &QQuickItem::setHeight, &QQuickItem::height,
                                               m_MinHeight + (m_IsExpanded ? m_LowerPanel->height() : 0))
                        .Play();
}

}
