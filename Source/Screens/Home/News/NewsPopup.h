/*
 * Holds both pages of the popup and the one piece of news that the second page shows. The texts of
 * that page are properties that read `m_ExpandedNews` and are read again on `expanded`, while the
 * picture and the button are set directly.
 */
#pragma once

#include "Account/News.h"
#include "Manager/Popup.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"
#include "Widgets/RemotePicture.h"
#include "Widgets/ScrollView.h"

#include <QQmlComponent>

namespace OlvexApp {

/// The news, as a list and one by one.
class NewsPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    /// Makes a `NewsEntry`.
    Q_PROPERTY(QQmlComponent* newsItemTemplate MEMBER m_NewsItemTemplate)
    /// With the pages "List" and "Expand".
    Q_PROPERTY(OlvexApp::PageSelector* selector MEMBER m_Selector)
    Q_PROPERTY(OlvexApp::BaseButton* readMoreButton MEMBER m_ReadMoreButton)
    Q_PROPERTY(QQuickItem* newsListContent MEMBER m_NewsListContent)
    Q_PROPERTY(OlvexApp::ScrollView* listScrollView MEMBER m_ListScrollView)
    Q_PROPERTY(OlvexApp::RemotePicture* newsImage MEMBER m_NewsImage)
    // Of the news that is read
    Q_PROPERTY(QString newsTitle READ NewsTitle NOTIFY expanded)
    Q_PROPERTY(QString newsDate READ NewsDate NOTIFY expanded)
    Q_PROPERTY(QString newsText READ NewsText NOTIFY expanded)

public:
    static NewsPopup* Open();
    // Switches to the page "Expand". `news` must not be null.
    void Expand(std::shared_ptr<const News> news);
    Q_INVOKABLE void ShowList();
    // Closes the popup from either page; only `ShowList` leads back to the list.
    void BackPressed() override { Close(); }

    // Empty until a piece of news has been opened, as are the date and the text.
    QString NewsTitle() const { return m_ExpandedNews ? m_ExpandedNews->Subject : QString(); }
    QString NewsDate() const { return m_ExpandedNews ? m_ExpandedNews->PublishedText : QString(); }
    QString NewsText() const { return m_ExpandedNews ? m_ExpandedNews->Text : QString(); }

signals:
    void expanded();

protected:
    void OnCreated() override;
    void OnShown() override;
    void OnDisabled() override;

private:
    void Draw();
    // Call it after each change of `m_ExpandedNews`, or the page keeps the old texts, picture and
    // button.
    void DrawExpanded();
    void ScrollToTop();
    void ReadMore();

    QQmlComponent* m_NewsItemTemplate = nullptr;
    PageSelector* m_Selector = nullptr;
    BaseButton* m_ReadMoreButton = nullptr;
    QQuickItem* m_NewsListContent = nullptr;
    ScrollView* m_ListScrollView = nullptr;
    RemotePicture* m_NewsImage = nullptr;
    // Shared, so it outlives its removal from the player's list. It is kept on the way back to the
    // list, too.
    std::shared_ptr<const News> m_ExpandedNews;
};

}
