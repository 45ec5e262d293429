#include "Offers/OfferItemView.h"

#include "Account/UserSession.h"
#include "App.h"

namespace OlvexApp {

void OfferItemView::Init(std::shared_ptr<const OfferModel> data)
{
    m_Data = std::move(data);
    emit changed();
}

void OfferItemView::OnEnabled() { App::OnEachSecond.Add({this, &OfferItemView::LiveUpdate}); }

void OfferItemView::OnDisabled() { App::OnEachSecond.Remove({this, &OfferItemView::LiveUpdate}); }

void OfferItemView::LiveUpdate(int)
{
    const auto player = UserSession::Current();
    const bool isOver = player && m_Data && player->ServerTime() >= m_Data->LastChanceEndTime;
    if (isOver && !std::exchange(m_IsExpired, isOver)) Expired.Raise(this);
}

}
