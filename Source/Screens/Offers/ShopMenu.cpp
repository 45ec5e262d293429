/*
 * Runs the shop's list, its offers and its banner. Each time the menu is enabled, the offers are
 * matched with the views from the last visit, and between visits `Expired` takes single views
 * away. The banner goes round between `ShowBannerText` and the animator, whose "BannerTextExited"
 * event asks for the next text.
 */
#include "Offers/ShopMenu.h"

#include "Account/UserProfile.h"
#include "CollectionHelper.h"
#include "Motion/Tween.h"
#include "Offers/OfferHelper.h"
#include "Offers/OfferItemView.h"
#include "Scene.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

void ShopMenu::OnCreated() { m_ScrollView->OnScroll.Add({this, &ShopMenu::FollowScrolling}); }

void ShopMenu::OnEnabled()
{
    const auto player = UserProfile::Current();
    SetActive(m_GemPacks, player && !player->Economy->CardSets.empty());
    UpdateOffers();
    m_ScrollView->SetVerticalPosition(1);
    ShowBannerText(0);
    m_BannerAnimator->SetTrigger(QStringLiteral("TextEnter"));
}

void ShopMenu::ScrollToGemPacks()
{
    Tween::Create(1, ETweenCurve::EaseInOut)
        .SetDependency(m_ScrollView)
        .TweenScrollViewVertical(m_ScrollView, {m_ScrollView->VerticalPosition(), 1})
        .Play();
}

/// Keeps the list from scrolling past its ends, and moves the picture behind it along.
void ShopMenu::FollowScrolling()
{
    if (!IsActive()) return;
    const double position = m_ScrollView->VerticalPosition(), inside = std::clamp(position, 0.0, 1.0);
    // A position of 1.2 is set back to 1, and this call leaves the picture alone.
    if (position != inside) return m_ScrollView->SetVerticalPosition(inside);
    const double length = m_ParallaxAnimator->Host()->height();
    // The share of the host's height by which the content has moved up: 300 of 1200 gives 0.25. A
    // height of 0 must not be divided by.
    const double gone = length > 0 ? -m_ScrollView->Content()->y() / length : 0;
    m_ParallaxAnimator->SetLayerWeight(QStringLiteral("Parallax"), std::clamp(gone, 0.0, 1.0));
}

// Offers. New ones wait until the player comes the next time. One that ends disappears at once.

void ShopMenu::UpdateOffers()
{
    std::vector<OfferItemView*> views;
    for (const auto& offer : OfferHelper::GetSortedOffers(false)) {
        OfferItemView* const view = ViewOf(offer);
        // Reused views may stand in an older order, so each is placed behind the one before it.
        if (!views.empty()) view->stackAfter(views.back());
        views.push_back(view);
    }
    // Now `views` holds the old list, and those missing from the new one are destroyed: from A, B
    // to B, C only A goes. `ViewOf` searches the old list, so the swap has to come after it.
    std::swap(m_OfferViews, views);
    for (OfferItemView* const view : views) {
        if (!std::ranges::count(m_OfferViews, view)) Destroy(view);
    }
    ShowOffers();
}

OfferItemView* ShopMenu::ViewOf(const std::shared_ptr<OfferModel>& offer)
{
    // Matched by id, so a reused view keeps the model it was first given.
    const auto shows = [&](const OfferItemView* view) { return view->Data()->Id == offer->Id; };
    const auto found = std::ranges::find_if(m_OfferViews, shows);
    if (found != m_OfferViews.end()) return *found;
    auto* const view = Instantiate<OfferItemView>(OfferHelper::GetViewTemplate(*offer, true), m_OffersRoot);
    view->Init(offer);
    view->Expired.Add({this, &ShopMenu::RemoveOffer});
    return view;
}

void ShopMenu::RemoveOffer(OfferItemView* view)
{
    // Leaves the list first, so that no pointer to a destroyed view remains in it.
    std::erase(m_OfferViews, view);
    Destroy(view);
    ShowOffers();
}

void ShopMenu::ShowOffers()
{
    SetActive(m_OffersHeader, !m_OfferViews.empty());
    SetActive(m_OffersRoot, !m_OfferViews.empty());
}

// The banner

void ShopMenu::OnBannerAnimationEvent(const QString& name)
{
    if (name == QLatin1String("BannerTextExited")) ShowBannerText(m_BannerTextIndex + 1);
}

void ShopMenu::ShowBannerText(int index)
{
    // Asked anew for each text, as offers may have ended since the last one.
    const bool hasOffer = !OfferHelper::GetSortedOffers(false).empty();
    const auto isNext = [=](const ShopBannerText* text) {
        return text->Condition == ShopBannerText::Always || hasOffer;
    };
    // The last text stays.
    index = CollectionHelper::FindIndex(m_BannerTexts, index, isNext);
    // A negative index means that no text was found. The old one is kept, so `BannerText` never
    // reads with a negative index.
    if (index >= 0) m_BannerTextIndex = index;
    emit bannerTextChanged();
}

QString ShopMenu::BannerText() const
{
    if (m_BannerTexts.isEmpty()) return {};
    return StringHelper::Translate(m_BannerTexts[m_BannerTextIndex]->TextId);
}

}
