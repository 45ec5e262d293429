/*
 * Shows one piece of news and reports a click on it; the list can call `Show` again to reuse the
 * row for another piece.
 */
#pragma once

#include "Account/News.h"
#include "Widgets/BaseButton.h"
#include "Widgets/RemotePicture.h"

namespace OlvexApp {

/// A row in the list of news.
class NewsEntry : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ Title NOTIFY changed)
    Q_PROPERTY(QString date READ Date NOTIFY changed)
    Q_PROPERTY(OlvexApp::RemotePicture* thumbnail MEMBER m_Thumbnail)

public:
    // Carries null if the row is clicked before the first `Show`.
    Event<std::shared_ptr<const News>> Chosen;

    // Needs a non-null `news`, since its thumbnail is read at once.
    void Show(std::shared_ptr<const News> news);

    QString Title() const { return m_News ? m_News->Subject : QString(); }
    QString Date() const { return m_News ? m_News->PublishedText : QString(); }

signals:
    void changed();

protected:
    void OnCreated() override;

private:
    std::shared_ptr<const News> m_News;
    RemotePicture* m_Thumbnail = nullptr;
};

}
