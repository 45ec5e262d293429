/*
 * Shows the button only while there are offers, and takes its picture and time from the first of
 * the sorted ones every second. A click opens the popup with all offers.
 */
#include "Offers/OfferHomeButton.h"

#include "Analytics/Analytics.h"
#include "App.h"
#include "Offers/OfferHelper.h"
#include "Offers/OfferPopup.h"
#include "Scene.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

/// The button stays subscribed while it is hidden, or it would never come back.
void OfferHomeButton::OnCreated()
{
    BaseButton::OnCreated();
    OnClick.Add({this, &OfferHomeButton::OpenPopup});
    App::OnEachSecond.Add({this, &OfferHomeButton::LiveUpdate});
    // Fills the button at once, not only at the next tick.
    LiveUpdate();
}

void OfferHomeButton::LiveUpdate(int)
{
    const auto offers = OfferHelper::GetSortedOffers(true);
    SetActive(this, !offers.empty());
    // `front()` needs an offer. The hidden button keeps its old picture and time.
    if (offers.empty()) return;
    const OfferModel& offer = *offers.front();
    m_Icon = OfferHelper::GetHomeButtonIcon(offer);
    const TimeSpan left = OfferHelper::TimeLeft(offer);
    // 23 hours give a text, exactly 24 give none.
    m_Time = left < std::chrono::days(1) ? StringHelper::TranslateTimeSpanWithDaysAndTime(left, 2, true)
                                         : QString();
    emit changed();
}

void OfferHomeButton::OpenPopup(BaseButton*)
{
    OfferPopup::Open();
    Analytics::DesignEvent("Menu:Home:Offer:Opened");
}

}
