/*
 * Fills a scrolling list with the player's avatars, tracks which one is picked and hands the pick
 * to the profile. The cells are made once and kept; later showings give them back the picture
 * addresses that OnDisabled has taken away, and select the active avatar again. Saving waits for
 * the profile's answer, during which the player can pick something else, so UpdateSelected works
 * on the avatar it started with.
 */
#include "Widgets/UIAvatarSelection.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Layout/MiscHelper.h"

namespace OlvexApp {

void UIAvatarSelection::OnCreated()
{
    if (m_SaveButton) m_SaveButton->OnClickThrottle.Add(this, &UIAvatarSelection::Save);
    m_ScrollView->OnScroll.Add({this, &UIAvatarSelection::ShowArrows});
    for (const QQuickItem* const side : {m_Content, static_cast<QQuickItem*>(m_ScrollView)})
        connect(side, &QQuickItem::heightChanged, this, &UIAvatarSelection::ShowArrows);
}

void UIAvatarSelection::OnShown()
{
    if (m_Entries.empty()) MakeEntries();
    for (const Entry& entry : m_Entries) entry.Cell->AvatarImage->SetAddress(entry.Avatar->ImageAddr());
    SelectActive();
    MiscHelper::SetNormalizedVerticalPosWithDelay(m_ScrollView, 1, 1, {this, &UIAvatarSelection::ShowArrows});
}

// The pictures take much memory.
void UIAvatarSelection::OnDisabled()
{
    for (const Entry& entry : m_Entries) entry.Cell->AvatarImage->SetAddress({});
}

void UIAvatarSelection::MakeEntries()
{
    for (const auto& avatar : UserProfile::Current()->Avatars) {
        auto* const cell = Instantiate<AvatarSelectionItem>(m_AvatarTemplate, m_Content);
        cell->setObjectName(avatar->Name);
        SetActive(cell->SelectedBG, false);
        m_Entries.push_back({avatar, cell});
    }
    // A loop of its own, after all entries are in: push_back can move the vector's elements, and
    // the handlers hold references to them.
    for (const Entry& entry : m_Entries)
        entry.Cell->OnClick.Add({this, [this, &entry](BaseButton*) { SetSelection(&entry); }});
}

void UIAvatarSelection::SelectActive()
{
    const auto& active = UserProfile::Current()->ActiveAvatar;
    // Without an active avatar nothing matches, and the selection becomes empty.
    const auto own = std::ranges::find_if(
        m_Entries, [&](const Entry& entry) { return active && entry.Avatar->Id == active->Id; });
    SetSelection(own == m_Entries.end() ? nullptr : &*own);
}

void UIAvatarSelection::SetSelection(const Entry* entry)
{
    if (m_Selected) SetActive(m_Selected->Cell->SelectedBG, false);
    m_Selected = entry;
    if (m_Selected) SetActive(m_Selected->Cell->SelectedBG, true);
    emit selectionChanged();
}

// The down arrow is shown at the top of the list, the up arrow at its end, and none in between.
void UIAvatarSelection::ShowArrows()
{
    // The position runs from 1 at the top to 0 at the end: 0.98 shows the down arrow, 0.5 neither.
    const bool scrolls = m_ScrollView->CanScrollVertically();
    const double position = m_ScrollView->VerticalPosition();
    SetActive(m_UpArrow, scrolls && position < 0.04);
    SetActive(m_DownArrow, scrolls && position > 0.96);
}

Task<bool> UIAvatarSelection::UpdateSelected()
{
    if (!m_Selected) co_return true;
    // A copy, since m_Selected may point to another entry, or to none, after the wait.
    const auto avatar = m_Selected->Avatar;
    const Task<> change = UserProfile::Current()->ChangeAvatar(avatar);
    co_await change;
    // Fetched again because the profile may be gone by now. In that case there is nothing to
    // select again, and the result is true.
    const auto player = UserProfile::Current();
    if (!player || player->ActiveAvatar == avatar) co_return true;
    if (m_Selected && m_Selected->Avatar == avatar) SelectActive();
    co_return false;
}

/// The button reacts again when the answer is there: until then, it couldn't save another choice.
Task<> UIAvatarSelection::Save(BaseButton*)
{
    m_SaveButton->SetInteractable(false);
    const bool isSaved = co_await UpdateSelected();
    m_SaveButton->SetInteractable(true);
    if (isSaved) Analytics::DesignEvent("Menu:Profile:AvatarSelect");
}

}
