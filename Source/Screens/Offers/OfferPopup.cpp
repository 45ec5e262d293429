#include "Offers/OfferPopup.h"

#include "Analytics/Analytics.h"
#include "FrameWait.h"
#include "Home/HomeMenu.h"
#include "Manager/UIManager.h"
#include "Offers/OfferHelper.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Scene.h"

#include <cmath>

namespace OlvexApp {

OfferPopup* OfferPopup::Open(const std::shared_ptr<const OfferModel>& theOffer)
{
    auto* const popup = UIManager::Instance()->OpenPopup<OfferPopup>();
    popup->Init(theOffer);
    return popup;
}

void OfferPopup::OnCreated()
{
    m_DragEventTrigger->OnBeginDrag.Add({this, &OfferPopup::OnDragBegin});
    m_DragEventTrigger->OnDrag.Add({this, &OfferPopup::OnDrag});
    m_DragEventTrigger->OnEndDrag.Add({this, &OfferPopup::OnDragEnd});
    m_ScrollView->OnPageTurn.Add({this, [this](int way) { GotToItem(m_ActiveIndex + way); }});
    m_NextButton->OnClick.Add({this, [this](BaseButton*) { GotToItem(m_ActiveIndex + 1); }});
    m_PrevButton->OnClick.Add({this, [this](BaseButton*) { GotToItem(m_ActiveIndex - 1); }});
}

void OfferPopup::OnDestroyed()
{
    Popup::OnDestroyed();
    Analytics::DesignEvent("Menu:Home:Offer:ClosePopup");
}

void OfferPopup::Close()
{
    Popup::Close();
    HomeMenu* const home = HomeMenu::Instance();
    const bool isFirstVisit = home && home->ActivationCount == 1;
    if (isFirstVisit) FireAndForget(IdleRewardPopup::OpenWhenFull(home));
}

// The pages

void OfferPopup::Init(const std::shared_ptr<const OfferModel>& theOffer)
{
    Offers offers{theOffer};
    if (!theOffer) {
        const auto all = OfferHelper::GetSortedOffers(true);
        offers.assign(all.begin(), all.end());
    }
    m_ScrollView->SetHorizontal(!theOffer);
    StartRoutine(AddPages(std::move(offers)));
}

/// Adds the first page at once, and another one in each frame, while the first is still opening.
Routine OfferPopup::AddPages(Offers offers)
{
    // Hides the buttons that turn pages, also when there is no offer.
    ShowActiveItem();
    for (const auto& offer : offers) {
        AddPage(offer);
        UpdateItemsRootSize();
        ShowActiveItem();
        co_await NextFrame();
    }
}

void OfferPopup::AddPage(const std::shared_ptr<const OfferModel>& offer)
{
    auto* const view =
        Instantiate<OfferItemView>(OfferHelper::GetViewTemplate(*offer, false), m_ScrollView->Content());
    view->Init(offer);
    view->Expired.Add({this, &OfferPopup::RemoveOfferItem});
    m_Pages.push_back({view, Instantiate<PageSelector>(m_PageIndicatorTemplate, m_PageIndicatorRoot)});
}

void OfferPopup::UpdateItemsRootSize()
{
    const QSizeF page = UIManager::Instance()->FullUIArea->size();
    m_ScrollView->Content()->setSize({page.width() * double(m_Pages.size()), page.height()});
    for (std::size_t i = 0; i < m_Pages.size(); ++i) {
        m_Pages[i].View->setSize(page);
        m_Pages[i].View->setX(page.width() * double(i));
    }
    SetActive(m_PageIndicatorRoot, m_Pages.size() > 1);
}

/// The page in view stays where it is.
void OfferPopup::RemoveOfferItem(OfferItemView* view)
{
    if (m_Pages.size() == 1) return Close();
    const double way = m_Pages.size() > 2 ? Place() - m_ActiveIndex : 0;
    const auto page = std::ranges::find(m_Pages, view, &Page::View);
    const int index = int(page - m_Pages.begin());
    Destroy(page->View);
    Destroy(page->Indicator);
    m_Pages.erase(page);
    UpdateItemsRootSize();

    if (index < m_ActiveIndex || m_ActiveIndex > LastIndex()) --m_ActiveIndex;
    m_ChangeOriginActiveIndex = m_ActiveIndex;
    m_ChangeOriginPlace = m_ActiveIndex + way;
    m_ScrollView->Content()->setX(-m_ChangeOriginPlace * m_ScrollView->width());
    ShowActiveItem();
    if (!m_IsDragged) GotToItem(m_ActiveIndex);
}

void OfferPopup::UpdateActiveIndex(int activeIndex)
{
    if (activeIndex != std::exchange(m_ActiveIndex, activeIndex)) ShowActiveItem();
}

void OfferPopup::ShowActiveItem()
{
    for (int i = 0; const Page& page : m_Pages) page.Indicator->SetPage(i++ == m_ActiveIndex ? 1 : 0);
    SetActive(m_NextButton, m_ActiveIndex < LastIndex());
    SetActive(m_PrevButton, m_ActiveIndex > 0);
    if (!m_Pages.empty()) OfferHelper::AddSeenOffer(m_Pages[std::size_t(m_ActiveIndex)].View->Data()->Id);
}

// Paging

void OfferPopup::GotToItem(int itemIndex)
{
    UpdateActiveIndex(std::clamp(itemIndex, 0, LastIndex()));
    const double end = LastIndex() > 0 ? double(m_ActiveIndex) / LastIndex() : 0;
    m_Move.Destroy();
    m_Move = Tween::Create(0.35, ETweenCurve::EaseOut)
                 .SetDependency(this)
                 .TweenScrollViewHorizontal(m_ScrollView, {m_ScrollView->HorizontalPosition(), end});
    m_Move.Play();
}

/// The next page is active as soon as the view has gone far enough towards it.
int OfferPopup::CalculateActiveItem() const
{
    const double head = 0.5 - m_DragPercentToChangeActiveItem;
    const double place = Place() + (Place() >= m_ChangeOriginPlace ? head : -head);
    return std::clamp(int(std::nearbyint(place)), 0, LastIndex());
}

void OfferPopup::OnDragBegin(const Finger&)
{
    m_Move.Destroy();
    m_IsDragged = true;
    m_ChangeOriginPlace = Place();
    m_ChangeOriginActiveIndex = m_ActiveIndex;
}

/// The view has already moved when this is called. While the active page is the one where the drag began,
/// `m_ChangeOriginPlace` follows the view, so `CalculateActiveItem` takes every drag for one to the next
/// page. That is why the player has to drag further to reach the previous page.
void OfferPopup::OnDrag(const Finger&)
{
    const double way = Place() - m_ActiveIndex;
    if ((m_ChangeOriginActiveIndex - m_ActiveIndex) * way <= 0) {
        m_ChangeOriginPlace = Place();
        m_ChangeOriginActiveIndex = m_ActiveIndex;
    }
    UpdateActiveIndex(CalculateActiveItem());
}

/// A flick to the side turns one page. One up or down has no effect.
void OfferPopup::OnDragEnd(const Finger& finger)
{
    m_IsDragged = false;
    const double movement = finger.Movement.x();
    const bool isFlick = movement != 0 && std::abs(finger.Way().x()) > std::abs(finger.Way().y());
    GotToItem(isFlick ? m_ChangeOriginActiveIndex + (movement < 0 ? 1 : -1) : CalculateActiveItem());
}

}
