/*
 * Finds the playground's texts by word and loads its two pictures from the addresses typed in.
 */
#include "LotterySetupPlayground.h"

#include "Networking/HttpRequest.h"

namespace OlvexApp {

QQuickItem* LotterySetupPlayground::SelectObject(const QString& type) const
{
    const std::pair<const char*, QQuickItem*> texts[]{{"title", TitleText},
                                                      {"summary", SummaryText},
                                                      {"description", DescriptionText},
                                                      {"history", TitleInHistoryText},
                                                      {"list-item", TitleInListItemText}};
    // Only the given word is lowered, so the words in the table must be in lower case.
    for (const auto& [word, text] : texts)
        if (type.toLower() == QLatin1String(word)) return text;
    throw ArgumentException("No text is called " + type);
}

void LotterySetupPlayground::UpdateSprites()
{
    FireAndForget(Load(BannerFile, BannerImage, QStringLiteral("test-lottery-banner")));
    FireAndForget(Load(ThumbFile, ThumbImage, QStringLiteral("test-lottery-thumb")));
}

// Address and name are taken by value, because the coroutine goes on after UpdateSprites has
// returned.
Task<> LotterySetupPlayground::Load(QString address, Picture* image, QString name)
{
    const QByteArray data = co_await HttpRequest::Download(address);
    // Reached only if the download succeeds; otherwise the exception leaves texture and colour
    // alone.
    image->SetTexture(CreateSprite(data, name));
    image->SetColor(Qt::white);
}

std::shared_ptr<Sprite> LotterySetupPlayground::CreateSprite(const QByteArray& data, const QString& name)
{
    // Data that is no picture gives a null QImage, not an exception.
    return std::make_shared<Sprite>(Sprite{{name, QImage::fromData(data)}});
}

}
