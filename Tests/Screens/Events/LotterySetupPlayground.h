#pragma once

#include "Picture.h"
#include "Task.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// Shows the makers of a lottery how its texts and pictures will look in the game.
class LotterySetupPlayground : public Component
{
    Q_OBJECT
    Q_PROPERTY(QString bannerFile MEMBER BannerFile)
    Q_PROPERTY(QString thumbFile MEMBER ThumbFile)
    Q_PROPERTY(QQuickItem* titleText MEMBER TitleText)
    Q_PROPERTY(QQuickItem* titleInHistoryText MEMBER TitleInHistoryText)
    Q_PROPERTY(QQuickItem* titleInListItemText MEMBER TitleInListItemText)
    Q_PROPERTY(QQuickItem* summaryText MEMBER SummaryText)
    Q_PROPERTY(QQuickItem* descriptionText MEMBER DescriptionText)
    Q_PROPERTY(OlvexApp::Picture* bannerImage MEMBER BannerImage)
    Q_PROPERTY(OlvexApp::Picture* thumbImage MEMBER ThumbImage)
    Q_PROPERTY(OlvexApp::PageSelector* states MEMBER States)

public:
    // Addresses of pictures to try.
    QString BannerFile;
    QString ThumbFile;

    Q_INVOKABLE void ChangeState(const QString& state) { States->SetPage(state); }
    /// The text that a word stands for: "title", "summary", "description", "history" or "list-item".
    Q_INVOKABLE QQuickItem* SelectObject(const QString& type) const;
    /// Fetches both pictures. If one fails, its item stays unchanged.
    Q_INVOKABLE void UpdateSprites();

    static std::shared_ptr<Sprite> CreateSprite(const QByteArray& data, const QString& name);

private:
    Task<> Load(QString address, Picture* image, QString name);

    QQuickItem* TitleText = nullptr;
    QQuickItem* TitleInHistoryText = nullptr;
    QQuickItem* TitleInListItemText = nullptr;
    QQuickItem* SummaryText = nullptr;
    QQuickItem* DescriptionText = nullptr;
    Picture* BannerImage = nullptr;
    Picture* ThumbImage = nullptr;
    PageSelector* States = nullptr;
};

}
