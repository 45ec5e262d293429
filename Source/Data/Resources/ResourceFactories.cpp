#include "Resources/ResourceFactories.h"

#include "Resources/AudioClip.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Sprite.h"
#include "Storage/UserPref.h"
#include "Texts/CsvToDictionary.h"
#include "Texts/Localization.h"

#include <QBuffer>
#include <QImageReader>

namespace OlvexApp {

std::shared_ptr<const void> AudioClipResourceFactory::CreateObject(const QString& name,
                                                                   const QByteArray& bytes) const
{
    return AudioClip::FromOgg(name, bytes);
}

// The decoder fills the missing end of a JPEG with grey. A complete file has an end mark after the last start
// of picture data. An earlier end mark belongs to the thumbnail.
static bool IsCutJpeg(const QByteArray& bytes)
{
    return bytes.startsWith("\xFF\xD8") && bytes.lastIndexOf("\xFF\xD9") < bytes.lastIndexOf("\xFF\xDA");
}

static Texture2D DecodeTexture(const QString& name, const QByteArray& bytes)
{
    QImage image;
    if (!IsCutJpeg(bytes)) image.loadFromData(bytes);
    if (image.isNull()) throw Exception(QStringLiteral("'%1' is no whole picture.").arg(name));
    // The renderer needs this format. Converting it here, on another thread, delays no frame.
    image.convertTo(image.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32);
    return {name, std::move(image)};
}

std::shared_ptr<const void> SpriteResourceFactory::CreateObject(const QString& name,
                                                                const QByteArray& bytes) const
{
    return std::make_shared<Sprite>(DecodeTexture(name, bytes));
}

std::shared_ptr<const void> Texture2DResourceFactory::CreateObject(const QString& name,
                                                                   const QByteArray& bytes) const
{
    return std::make_shared<Texture2D>(DecodeTexture(name, bytes));
}

TranslationResourceFactory::~TranslationResourceFactory() { ITranslationStore::Current = nullptr; }

void TranslationResourceFactory::Init()
{
    ResourceFactory::Init();
    ITranslationStore::Current = this;
}

/// Rejects tables without any known text: until somebody has signed in, the network of a hotel or a train
/// answers every request with a web page, and a busy server may answer an error.
std::shared_ptr<const void> TranslationResourceFactory::CreateObject(const QString& name,
                                                                     const QByteArray& bytes) const
{
    const auto texts = CsvToDictionary(bytes);
    const auto known = CsvToDictionary(Assets::Read(GlobalData::Get().LocalizationFallback.front()));
    if (std::ranges::none_of(known.keys(), [&](const QString& id) { return texts.contains(id); }))
        throw Exception(QStringLiteral("'%1' is no table of texts.").arg(name));
    return std::make_shared<Translation>(texts);
}

Task<std::shared_ptr<const Translation>> TranslationResourceFactory::Load(QString address)
{
    const auto resource = ResourceManager::Instance()->Load<Translation>(address);
    co_await resource->WaitLoading();
    const auto texts = resource->State() == EResourceState::Ready ? resource->Object() : nullptr;
    // Not kept in memory: the next time, the server may have a newer table.
    resource->Unload();
    if (!texts) throw Exception(QStringLiteral("There is no table of texts at '%1'.").arg(address));
    co_return texts;
}

void TranslationResourceFactory::SaveLanguage(ELanguage language)
{
    Storage::UserPref::SetInt(Storage::WHOLE_DEVICE, Storage::LANGUAGE, int(language));
}

}
