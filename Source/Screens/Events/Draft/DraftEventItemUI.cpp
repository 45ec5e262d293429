#include "Events/Draft/DraftEventItemUI.h"

#include "Account/UserProfile.h"
#include "EventHub.h"
#include "Events/Draft/DraftEventMenu.h"
#include "Scene.h"

namespace OlvexApp {

static std::shared_ptr<DraftEventViewModel> Model()
{
    const auto player = UserProfile::Current();
    const auto model = player ? player->Economy->DraftEventViewModel : nullptr;
    return model && model->EventData ? model : nullptr;
}

void DraftEventItemUI::OnCreated()
{
    EventTile::OnCreated();
    OnClick.Add({this, [](BaseButton*) { DraftEventMenu::Open(true); }});
    const auto countAnew = [this](const DraftEventStatusChangedEvent&) {
        m_IsCounting = true;
        UpdateView();
    };
    EventHub<DraftEventStatusChangedEvent>::Subscribe({this, countAnew});
}

void DraftEventItemUI::UpdateView()
{
    const auto model = Model();
    SetActive(this, model != nullptr);
    if (!model) return;
    model->OnUpdated.AddOnce({this, &DraftEventItemUI::UpdateView});
    const DraftEvent& event = *model->EventData;
    QString state = QStringLiteral("Result");
    if (event.Status == EDraftEventStatus::Draft || event.Status == EDraftEventStatus::InQueue)
        state = QStringLiteral("Upcoming");
    if (event.Status == EDraftEventStatus::Running &&
        UserProfile::Current()->ServerTime() < event.SummaryStartTime)
        state = QStringLiteral("Active");

    const auto own = model->Leaderboard ? model->Leaderboard->UserScore : nullptr;
    const int score = own ? own->Score : 0;
    const bool hasScore = state == QLatin1String("Active") || score > 0;
    Show(event.Name, state, hasScore ? QStringLiteral("Active") : QStringLiteral("None"), score);
    if (state != QLatin1String("Result")) UpdateTime();
}

void DraftEventItemUI::UpdateTime()
{
    const auto model = Model();
    if (!model || !m_IsCounting) return;
    const DraftEvent& event = *model->EventData;
    const bool isQueued = event.Status == EDraftEventStatus::InQueue;
    const TimeSpan left =
        (isQueued ? event.StartTime : event.SummaryStartTime) - UserProfile::Current()->ServerTime();
    ShowTimeLeft(left);
    if (left > TimeSpan::zero() || isQueued) return;
    m_IsCounting = false;
    UpdateView();
}

}
