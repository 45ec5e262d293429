/*
 * Keeps a list of rows in step with the player's news and shows a chosen piece on a second page.
 * Opening draws what is already known and then reports the news as stale; each sync draws again. A
 * row's `Chosen` leads to `Expand`, which keeps the news itself, so that the open page doesn't
 * depend on the list.
 */
#include "Home/News/NewsPopup.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "App.h"
#include "EventHub.h"
#include "Home/News/NewsEntry.h"
#include "Layout/MiscHelper.h"
#include "Manager/RedrawOnSync.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Widgets/ChildObjects.h"

#include <QDesktopServices>

namespace OlvexApp {

NewsPopup* NewsPopup::Open() { return UIManager::Instance()->OpenPopup<NewsPopup>(); }

void NewsPopup::OnCreated()
{
    Popup::OnCreated();
    RedrawOnSync(this, &NewsPopup::Draw);
    m_ReadMoreButton->OnClick.Add({this, [this](BaseButton*) { ReadMore(); }});
}

void NewsPopup::OnShown()
{
    // Drawn first, so that the list is filled without waiting for the server.
    Draw();
    // Somebody may have redeemed one of the free codes by now.
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::News});
    Analytics::DesignEvent("Menu:News:Opened");
    ScrollToTop();
}

void NewsPopup::OnDisabled()
{
    Analytics::DesignEvent("Menu:News:Closed");
    Popup::OnDisabled();
}

void NewsPopup::Draw()
{
    const auto player = UserProfile::Current();
    if (!player) return;
    // Rows are reused: with 3 rows and 5 news two are made, with 5 rows and 3 news the last two
    // are destroyed. Every child must be a `NewsEntry`, because the cast below is unchecked.
    std::vector<QQuickItem*> entries = ChildObjects(m_NewsListContent);
    while (entries.size() < player->News.size()) {
        auto* const entry = Instantiate<NewsEntry>(m_NewsItemTemplate, m_NewsListContent);
        entry->Chosen.Add({this, &NewsPopup::Expand});
        entries.push_back(entry);
    }
    for (std::size_t i = 0; i < entries.size(); ++i) {
        if (i < player->News.size())
            static_cast<NewsEntry*>(entries[i])->Show(player->News[i]);
        else
            Destroy(entries[i]);
    }
    // News that the server has withdrawn stays open until the player has read it.
    const auto isRead = [this](const auto& news) { return m_ExpandedNews && news->Id == m_ExpandedNews->Id; };
    const auto read = std::ranges::find_if(player->News, isRead);
    // Also leaves here when nothing has been opened yet, which `DrawExpanded` relies on, as it
    // doesn't check for null.
    if (read == player->News.end()) return;
    // The same id may now belong to a new object with a changed text or link, so the open page
    // takes it over.
    m_ExpandedNews = *read;
    DrawExpanded();
}

void NewsPopup::ScrollToTop() { MiscHelper::SetNormalizedVerticalPosWithDelay(m_ListScrollView, 1, 2); }

void NewsPopup::Expand(std::shared_ptr<const News> news)
{
    m_ExpandedNews = std::move(news);
    DrawExpanded();
    m_Selector->SetPage(QStringLiteral("Expand"), true);
}

void NewsPopup::DrawExpanded()
{
    // A link of nothing but spaces counts as none and hides the button.
    SetActive(m_ReadMoreButton, !m_ExpandedNews->Url.trimmed().isEmpty());
    m_NewsImage->SetAddress(m_ExpandedNews->Img);
    emit expanded();
}

void NewsPopup::ShowList()
{
    m_Selector->SetPage(QStringLiteral("List"), true);
    ScrollToTop();
}

void NewsPopup::ReadMore()
{
    if (!m_ExpandedNews) return;
    App::SignalStartingBackgroundActivity();
    QDesktopServices::openUrl(QUrl(m_ExpandedNews->Url));
}

}
