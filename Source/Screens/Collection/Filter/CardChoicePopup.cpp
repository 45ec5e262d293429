/*
 * Runs the confirm and reset steps that derived popups share, calling their Apply and Reset, and
 * reports both steps to analytics.
 */
#include "Collection/Filter/CardChoicePopup.h"

#include "Analytics/Analytics.h"

namespace OlvexApp {

CardChoicePopup::CardChoicePopup(const char* name, QQuickItem* parent)
    : Popup(parent),
      m_Name(QString::fromLatin1(name))
{}

void CardChoicePopup::OnCreated() { m_ConfirmButton->OnClick.Add({this, &CardChoicePopup::Confirm_OnClick}); }

void CardChoicePopup::OnDisabled()
{
    Analytics::FlushBufferedEvents();
    Popup::OnDisabled();
}

void CardChoicePopup::Confirm_OnClick(BaseButton*)
{
    Report("Confirmed");
    // Apply may read the popup's controls, as the card filter does, so it comes before Close.
    Apply();
    Close();
}

void CardChoicePopup::Reset_OnClick()
{
    Reset();
    Report("ResetToDefault");
}

void CardChoicePopup::Report(const char* event) const
{
    Analytics::DesignEvent("Menu:Deck:" + m_Name + ':' + event);
}

}
