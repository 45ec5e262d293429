/*
 * Opens the reward pages that still hold something, one popup after another, and claims what the
 * player taps. TryOpenRewardPages waits for its turn on the screen, lets NextPage choose, and
 * awaits the end of that popup before it looks again. Inside a popup, Init adds the views over
 * several frames, and a tap runs through RewardClicked to Claim. When a claim leaves the page
 * consumed, the popup closes itself after a delay.
 */
#include "Progression/Pages/RewardsPagePopup.h"

#include "Account/UserProfile.h"
#include "DeferredCall.h"
#include "Dispatcher.h"
#include "FrameWait.h"
#include "GameWindow.h"
#include "Home/Landing/WaitForTurn.h"
#include "Layout/ScrollRectHelper.h"
#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

static bool HasSomethingLeft(const RewardsPageDTO& page)
{
    // For an empty list all_of is true, so a page without items has nothing left.
    return !page.IsConsumed && !std::ranges::all_of(page.Items, &RewardsPageDTO::RewardItem::Claimed);
}

/// None when all is claimed.
static std::shared_ptr<RewardsPageDTO> NextPage()
{
    const auto player = UserProfile::Current();
    if (!player) return nullptr;
    std::shared_ptr<RewardsPageDTO> next;
    const auto rankOf = [](const RewardsPageDTO& page) {
        // False sorts before true, so offers come first, and within each group the lowest id.
        // Offer 9 precedes page 3 from another source, which precedes page 5.
        return std::pair(page.Source != ERewardSource::Offer, page.Id);
    };
    for (const auto& page : player->Economy->RewardsPages)
        if (HasSomethingLeft(*page) && (!next || rankOf(*page) < rankOf(*next))) next = page;
    return next;
}

Task<bool> RewardsPagePopup::TryOpenRewardPages(QPointer<Menu> screen)
{
    while (co_await WaitForTurn(screen)) {
        // Chosen anew in each round, as the popup before may have used up its page. True means
        // that no page is left; false means that the turn didn't come or a popup ended with false.
        const auto page = NextPage();
        if (!page) co_return true;
        if (!co_await Open(page)) break;
    }
    co_return false;
}

Task<bool> RewardsPagePopup::Open(std::shared_ptr<RewardsPageDTO> page)
{
    auto* const popup = UIManager::Instance()->OpenPopup<RewardsPagePopup>();
    const Task<bool> end = popup->End();
    // Not awaited, since the caller waits for the end of the popup and not for the views to be
    // filled.
    FireAndForget(popup->Init(std::move(page)));
    return end;
}

/// Adds one reward per frame: all of them at once would delay the screen.
Task<> RewardsPagePopup::Init(std::shared_ptr<RewardsPageDTO> page)
{
    // The page has to be in place before the signal, because the title and the count are read from
    // it.
    m_Page = std::move(page);
    emit changed();
    for (std::size_t i = 0; i < m_Page->Items.size(); ++i) {
        AddReward(*m_Page->Items[i]);
        // The window appears with the last one.
        GameWindow::AwaitPictures(this);
        co_await NextFrame();
    }
    ScrollToFirstClaimableReward();
}

void RewardsPagePopup::AddReward(const RewardsPageDTO::RewardItem& item)
{
    // The view gets a RewardDTO of its own, whose status is derived from the item's Claimed flag
    // here, once.
    const RewardDTO reward{.Id = item.Id,
                           .Type = item.Type,
                           .Status = item.Claimed ? ERewardStatus::Claimed : ERewardStatus::Claimable,
                           .Amount = item.Amount,
                           .Payload = item.Payload};
    const auto viewModel = std::make_shared<RewardViewModel>(std::make_shared<RewardDTO>(reward));
    viewModel->Clicked.Add({this, &RewardsPagePopup::RewardClicked});
    auto* const view = Instantiate<RewardView>(m_RewardTemplate, m_RewardsRoot);
    view->Bind(viewModel);
    m_RewardViews.push_back(view);
}

void RewardsPagePopup::ScrollToFirstClaimableReward()
{
    const auto view = std::ranges::find_if(m_RewardViews, &RewardView::IsClaimable);
    if (view == m_RewardViews.end()) return;
    // The views have only just been added, so the layout must be settled before a position is
    // calculated from it.
    TransformHelper::ForceRebuildAllLayoutsImmediate(this);
    const QPointF position = ScrollRectHelper::CalculateNormalizedPosition(m_RewardsScroll, *view, 0.5, 0.5);
    ScrollRectHelper::AnimateScrollVertical(m_RewardsScroll, m_RewardsScroll->VerticalPosition(),
                                            position.y(), 0.5);
}

QString RewardsPagePopup::Title() const
{
    // Only a null title is replaced by the general one. An empty title that isn't null is kept.
    const bool hasTitle = m_Page && !m_Page->Title.isNull();
    return hasTitle ? m_Page->Title : StringHelper::Translate(QStringLiteral("rewards_page_title"));
}

int RewardsPagePopup::ClaimCount() const
{
    return m_Page ? int(std::ranges::count_if(m_Page->Items, &RewardsPageDTO::RewardItem::Claimed)) : 0;
}

QString RewardsPagePopup::ClaimCountText() const
{
    return StringHelper::TranslateTemplate(QStringLiteral("rewards_page_claim_progress"),
                                           {{QStringLiteral("{NUM1}"), QString::number(ClaimCount())},
                                            {QStringLiteral("{NUM2}"), QString::number(RewardCount())}});
}

// Claims

void RewardsPagePopup::RewardClicked(RewardView* view)
{
    Dispatcher::Throttle(this, [this, view] { return Claim(view); });
}

/// Only logs a failure. The reward counts as claimed in any case, or the page would never close.
static Task<> Ended(Task<> claim)
{
    try {
        co_await std::move(claim);
    } catch (...) {
        Log::CurrentException();
    }
}

Task<> RewardsPagePopup::Claim(RewardView* view)
{
    constexpr double CloseDelay = 2;
    const Task<> claim = UserProfile::Current()->Economy->ClaimRewardsPageReward(
        m_Page, view->Data(), QVector3D(TransformHelper::WorldPosition(view)));
    // Ended swallows exceptions, so the steps below also run after a failed claim.
    co_await Ended(claim);
    view->UpdateStatusView(true);
    emit changed();
    // Checked after the claim, which may have taken the page's last reward. The delay leaves that
    // reward in sight for a moment.
    if (m_Page->IsConsumed) DeferredCall::Delayed(this, CloseDelay, {this, [this] { Close(); }});
}

}
