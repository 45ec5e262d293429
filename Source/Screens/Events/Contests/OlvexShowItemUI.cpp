#include "Events/Contests/OlvexShowItemUI.h"

#include "Account/UserProfile.h"
#include "EventHub.h"
#include "Events/Contests/OlvexShowEventMenuBase.h"

namespace OlvexApp {

void OlvexShowItemUI::OnCreated()
{
    EventTile::OnCreated();
    OnClick.Add({this, &OlvexShowItemUI::OpenEvent});
    const auto update = [this](const auto&) { UpdateView(); };
    EventHub<FilimoLinkUpdatedEvent>::Subscribe({this, update});
    EventHub<OlvexShowScoreGainEvent>::Subscribe({this, update});
    const auto updateOne = [this](int eventId) {
        if (m_Data && m_Data->Id == eventId) UpdateView();
    };
    UserProfile::Current()->Economy->OlvexShowEventViewModel->OnUpdated.Add({this, updateOne});
    const auto follow = [updateOne](const OlvexShowEventStatusChangeEvent& change) {
        updateOne(change.EventId);
    };
    EventHub<OlvexShowEventStatusChangeEvent>::Subscribe({this, follow});
}

void OlvexShowItemUI::Init(OlvexShowEventViewModel::EventRecord event)
{
    m_Data = std::move(event);
    UpdateView();
}

void OlvexShowItemUI::OpenEvent(BaseButton*)
{
    if (IsOfShow(m_Data->EventType))
        OlvexShowEventMenu::Open(m_Data, true);
    else
        PromotionEventMenu::Open(m_Data, true);
}

void OlvexShowItemUI::UpdateView()
{
    if (!m_Data || !UserProfile::Current()) return;
    const QString state = StateNow();
    Show(m_Data->Title, state, ScoreStateIn(state), Score());
    UpdateTime();
}

void OlvexShowItemUI::UpdateTime()
{
    if (const auto player = UserProfile::Current()) ShowTimeLeft(m_Data->EndTime - player->ServerTime());
}

QString OlvexShowItemUI::StateNow() const
{
    switch (m_Data->Status) {
    case EOlvexShowEventStatus::InQueue: return QStringLiteral("Upcoming");
    case EOlvexShowEventStatus::Running: return QStringLiteral("Active");
    case EOlvexShowEventStatus::End: return QStringLiteral("Finished");
    case EOlvexShowEventStatus::Result: break;
    }
    return QStringLiteral("Result");
}

/// Contests of the Olvex show require an active subscription at the partner.
QString OlvexShowItemUI::ScoreStateIn(const QString& state) const
{
    const bool hasScore = Score() > 0;
    if (state == "Result") return QStringLiteral("None");
    if (!IsOfShow(m_Data->EventType)) return hasScore ? QStringLiteral("Active") : QStringLiteral("NoScore");
    if (!UserSession::IsFilimoLinked()) return QStringLiteral("FilimoNoLink");
    if (!UserSession::IsFilimoSubActive()) return QStringLiteral("FilimoNoSub");
    return hasScore || state == "Active" ? QStringLiteral("Active") : QStringLiteral("FilimoActive");
}

int OlvexShowItemUI::Score() const
{
    const auto model = UserProfile::Current()->Economy->OlvexShowEventViewModel;
    const auto* const table = model ? model->Leaderboards.Find(m_Data->Id) : nullptr;
    return table ? (*table)->UserEntry->Score : 0;
}

}
