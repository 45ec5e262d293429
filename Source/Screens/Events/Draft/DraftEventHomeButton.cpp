#include "Events/Draft/DraftEventHomeButton.h"

#include "Account/UserProfile.h"
#include "EventHub.h"
#include "Manager/RedrawOnSync.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

void DraftEventHomeButton::OnCreated()
{
    EventHub<DraftEventStatusChangedEvent>::Subscribe({this, [this](const auto&) { UpdateView(); }});
    RedrawOnSync(this, &DraftEventHomeButton::UpdateView);
}

void DraftEventHomeButton::UpdateView()
{
    const auto player = UserProfile::Current();
    const auto model = player ? player->Economy->DraftEventViewModel : nullptr;
    QString text;
    if (model && model->EventData) {
        const DraftEvent& event = *model->EventData;
        if (event.Status == EDraftEventStatus::InQueue)
            text = StringIds::Draft::HomeButtonNotifInQueue;
        else if (player->ServerTime() > event.SummaryStartTime)
            text = StringIds::Draft::HomeButtonNotifResult;
        else if (model->UserData->State->Status == EDraftDeckStatus::Payed)
            text = StringIds::Draft::HomeButtonNotifDrafting;
    }
    m_Notification = text.isEmpty() ? text : StringHelper::Translate(text);
    emit changed();
}

}
