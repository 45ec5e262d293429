#include "Social/FriendsFindUI.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Layout/MiscHelper.h"
#include "Networking/RestAPI/Friends.h"
#include "Social/FriendFindItem.h"

#include <QRegularExpression>

namespace OlvexApp {

/// People paste the whole invitation, which ends with a colon, a blank and the friend code of its sender. A
/// code may contain letters. Without a blank, as in "Team:Reza77", it is a name. So are shorter words, and
/// those without a digit.
static QString WithoutInvitation(const QString& text)
{
    static const QRegularExpression end(QStringLiteral(":\\p{Cf}*[\\s\\p{Z}]\\W*(?=\\w*\\d)(\\w{6,})\\W*$"));
    const QRegularExpressionMatch code = end.match(text);
    return code.hasMatch() ? code.captured(1) : text;
}

void FriendsFindUI::OnCreated()
{
    m_SearchField->SetMode({.CharLimit = 100, .InputValidator = &WithoutInvitation});
    m_Found->OnRowAdded.Add({this, &FriendsFindUI::FollowRow});
    m_SearchField->OnSubmit.Add({this, [this](const QString&) { SearchByName(); }});
    // A tap on a result ends the editing, too, and must not repeat the search.
    const auto searchWhatIsNew = [this](const QString& text) {
        if (text != m_SearchedText) SearchByName();
    };
    m_SearchField->OnEndEdit.Add({this, searchWhatIsNew});
}

void FriendsFindUI::OnShown()
{
    FireAndForget(Search());
    Analytics::DesignEvent("Menu:FriendList:SendRequestMenu:Opened");
}

void FriendsFindUI::OnDisabled() { Analytics::DesignEvent("Menu:FriendList:SendRequestMenu:Closed"); }

void FriendsFindUI::Refresh()
{
    Analytics::DesignEvent("Menu:FriendList:SendRequestMenu:Refresh");
    FireAndForget(Search());
}

void FriendsFindUI::SearchByName()
{
    Analytics::DesignEvent("Menu:FriendList:SendRequestMenu:Search");
    FireAndForget(Search());
}

Task<> FriendsFindUI::Search()
{
    if (m_IsSearching) co_return;
    m_HasAsked = false;
    SetSearching(true);
    m_SearchedText = m_SearchField->Text();
    m_Found->Empty();
    try {
        co_await ShowResults();
    } catch (const Exception&) {
        SetSearching(false);
        throw;
    }
    SetSearching(false);
}

/// Leaves out the player, and suggests nobody who may still have to answer a request. By name, they are
/// found: they may have refused.
Task<> FriendsFindUI::ShowResults()
{
    // Keyboards add a blank to a suggested word, and the server may look for it, too.
    const QString name = m_SearchedText.trimmed();
    auto players = co_await (name.isEmpty() ? RestAPI::Friends::Suggested() : RestAPI::Friends::Search(name));
    const auto self = UserProfile::Current();
    std::erase_if(players.Items, [&](const auto& player) {
        const int id = player->UserId;
        return id == self->Id() || (name.isEmpty() && self->AskedPlayers().contains(id));
    });
    m_Found->Show(players.Items);
    MiscHelper::SetNormalizedVerticalPosWithDelay(m_SearchScroll, 1, 2);
}

/// While a search runs, the field is read-only. It also loses the focus, or the keyboard would cover the
/// results.
void FriendsFindUI::SetSearching(bool isSearching)
{
    m_IsSearching = isSearching;
    m_SearchField->SetReadOnly(isSearching);
    if (isSearching) m_SearchField->GiveUpFocus();
    emit searchingChanged();
}

void FriendsFindUI::FollowRow(FriendListItemBase* row)
{
    const auto dismiss = [this, row] {
        m_HasAsked = true;
        emit searchingChanged();
        m_Found->Dismiss(row->Friend()->UserId, QStringLiteral("Out"));
    };
    static_cast<FriendFindItem*>(row)->RequestSent.Add({this, dismiss});
}

}
