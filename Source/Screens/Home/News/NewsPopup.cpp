#include "Home/News/NewsPopup.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "App.h"
#include "Home/News/NewsEntry.h"
#include "Layout/MiscHelper.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Widgets/ChildObjects.h"

#include <QDesktopServices>

namespace OlvexApp {

NewsPopup* NewsPopup::Open() { return UIManager::Instance()->OpenPopup<NewsPopup>(); }

void NewsPopup::OnCreated()
{
    Popup::OnCreated();
    m_ReadMoreButton->OnClick.Add({this, [this](BaseButton*) { ReadMore(); }});
}

void NewsPopup::OnStarted()
{
    Popup::OnStarted();
    UpdateView();
}

void NewsPopup::OnEnabled()
{
    Popup::OnEnabled();
    if (Started()) UpdateView();
}

void NewsPopup::OnDisabled()
{
    Analytics::DesignEvent("Menu:News:Closed");
    Popup::OnDisabled();
}

void NewsPopup::UpdateView()
{
    const auto player = UserProfile::Current();
    if (player && ChildObjects(m_NewsListContent).empty())
        for (const auto& news : player->News)
            Instantiate<NewsEntry>(m_NewsItemTemplate, m_NewsListContent)
                ->Init(news, {this, &NewsPopup::Expand});
    Analytics::DesignEvent("Menu:News:Opened");
    ScrollToTop();
}

void NewsPopup::ScrollToTop() { MiscHelper::SetNormalizedVerticalPosWithDelay(m_ListScrollView, 1, 2); }

void NewsPopup::Expand(std::shared_ptr<const News> news)
{
    m_ExpandedNews = std::move(news);
    SetActive(m_ReadMoreButton, !m_ExpandedNews->Url.trimmed().isEmpty());
    m_NewsImage->SetAddress(m_ExpandedNews->Img);
    emit expanded();
    m_Selector->SetPage(QStringLiteral("Expand"), true);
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
