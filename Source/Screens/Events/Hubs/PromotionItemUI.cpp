/*
 * Fills the tile from its campaign and counts down to the campaign's end, each second and whenever
 * the tile is enabled.
 */
#include "Events/Hubs/PromotionItemUI.h"

#include "Account/UserSession.h"
#include "App.h"
#include "Events/OutsideLinks.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

void PromotionItemUI::OnCreated()
{
    OnClick.Add({this, &PromotionItemUI::OpenLink});
    App::OnEachSecond.Add({this, &PromotionItemUI::UpdateTimer});
}

void PromotionItemUI::Init(std::shared_ptr<PromotionEventDto> data)
{
    m_Data = std::move(data);
    // A link of nothing but spaces counts as none. The tile is still shown, but can't be tapped.
    const bool hasLink = !m_Data->Link.trimmed().isEmpty();
    if (!hasLink) Log::Warning(QStringLiteral("[Show] Campaign %1 has no link.").arg(m_Data->Id));
    SetInteractable(hasLink);
    UpdateTimer(0);
    emit changed();
}

void PromotionItemUI::OpenLink(BaseButton*) { OutsideLinks::Open(m_Data->Link); }

void PromotionItemUI::UpdateTimer(int)
{
    const auto player = UserSession::Current();
    if (!HasEnd() || !player) return;
    const TimeSpan left = m_Data->EndTime - player->ServerTime();
    // The dash appears as soon as no time is left, even if the campaign's status is still active.
    m_Time = left > TimeSpan() ? StringHelper::TranslateTimeSpanWithNames(left, 2) : QStringLiteral("-");
    emit changed();
}

}
