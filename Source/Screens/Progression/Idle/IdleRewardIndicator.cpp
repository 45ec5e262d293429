/*
 * Shows the profile's idle reward as a stage, a fill and a clock text, and opens IdleRewardPopup
 * on a tap. UpdateView looks the record up anew on each call, and shows an empty chest if there is
 * none. Update events arrive between OnEnabled and OnDisabled, and OnShown catches up on what was
 * missed meanwhile.
 */
#include "Progression/Idle/IdleRewardIndicator.h"

#include "Account/UserProfile.h"
#include "Manager/RedrawOnSync.h"
#include "Progression/Idle/IdleProgress.h"
#include "Progression/Idle/IdleRewardPopup.h"

namespace OlvexApp {

using IdleRewardEvents = EventHub<DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>>;

static std::shared_ptr<IdleRewardDTO> FindIdleReward()
{
    const auto player = UserProfile::Current();
    auto reward = player ? player->Economy->IdleReward : nullptr;
    if (!reward) Log::Warning("IdleReward DTO is null !");
    return reward;
}

void IdleRewardIndicator::OnCreated()
{
    BaseButton::OnCreated();
    OnClick.Add({this, &IdleRewardIndicator::Open});
    RedrawOnSync(this, &IdleRewardIndicator::UpdateView);
}

void IdleRewardIndicator::OnEnabled()
{
    BaseButton::OnEnabled();
    IdleRewardEvents::Subscribe({this, &IdleRewardIndicator::OnIdleRewardUpdated});
}

void IdleRewardIndicator::OnDisabled()
{
    BaseButton::OnDisabled();
    // Has to name the same object and method as the subscription in OnEnabled.
    IdleRewardEvents::Unsubscribe({this, &IdleRewardIndicator::OnIdleRewardUpdated});
}

void IdleRewardIndicator::UpdateView()
{
    const auto reward = FindIdleReward();
    m_Stage = reward ? IdleProgress::StageOf(*reward) : 0;
    m_Fill = reward ? IdleProgress::FillOf(*reward) : 0;
    m_Time = IdleProgress::ClockText(reward ? reward->ElapsedTicks() : TimeSpan(), QStringLiteral("HH : mm"));
    emit updated();
}

void IdleRewardIndicator::OnIdleRewardUpdated(const DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>& event)
{
    using namespace std::chrono;
    UpdateView();
    if (!event.Data) return;
    // Fractions are cut off first, so 120.4 seconds count as 120 and set the trigger, while 121
    // don't. At 0.4 seconds the remainder is 0 too, which is why a whole minute is required as
    // well.
    const auto elapsed = floor<seconds>(event.Data->ElapsedTicks());
    // The economy has just added a minute's income.
    if (!IdleProgress::IsComplete(*event.Data) && elapsed >= minutes(1) && elapsed % minutes(1) == seconds(0))
        m_Animator->SetTrigger(QStringLiteral("Feedback"));
}

void IdleRewardIndicator::Open(BaseButton*)
{
    if (FindIdleReward()) IdleRewardPopup::Open();
}

}
