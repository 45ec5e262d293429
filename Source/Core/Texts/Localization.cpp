/*
 * Keeps one table of texts per language and looks texts up in it by id. `LoadTranslations` fills
 * the tables: it tries `Download`, which adds each table from the store to the built-in one, and
 * turns to `LoadFallbacks` if that throws or the settings demand it. Until a table is filled, its
 * slot is null and `GetText` answers with the fallback or the id. `SetLanguage` loads nothing; it
 * only changes which table the shorter `GetText` reads.
 */
#include "Texts/Localization.h"

#include "EventHub.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Texts/CsvToDictionary.h"
#include "Texts/ITranslationStore.h"

namespace OlvexApp {

QString Localization::ISO_639_1(ELanguage language)
{
    switch (language) {
    case ELanguage::Persian: return QStringLiteral("fa");
    case ELanguage::Arabic: return QStringLiteral("ar");
    case ELanguage::_Count: break;
    }
    return QStringLiteral("");
}

bool Localization::IsRTL(ELanguage language)
{
    return language == ELanguage::Persian || language == ELanguage::Arabic;
}

void Localization::Init() { m_CurrentLanguage = ELanguage::Persian; }

void Localization::SetLanguage(ELanguage language)
{
    if (language == m_CurrentLanguage) return;
    // Set before the event is published, so that a subscriber who asks for `Language()` already
    // gets the new one.
    m_CurrentLanguage = language;
    if (ITranslationStore::Current) ITranslationStore::Current->SaveLanguage(language);
    EventHub<LanguageChanged>::Publish({language});
}

Task<> Localization::LoadTranslations()
{
    if (!GlobalData::Get().ForceUseFallbackLocalization) {
        try {
            co_await Download();
            co_return;
        } catch (const OwnerGone&) {
            // Must stay ahead of the catch-all below, which would swallow it and go on to load the
            // fallbacks.
            throw;
        } catch (...) {
            Log::Warning(QStringLiteral("Failed to download translation files, using fallback file\n") +
                         Log::CurrentExceptionText());
        }
    }
    LoadFallbacks();
}

static std::shared_ptr<Translation> BuiltInTexts(std::size_t language)
{
    const QByteArray file = Assets::Read(GlobalData::Get().LocalizationFallback.at(language));
    return std::make_shared<Translation>(CsvToDictionary(file));
}

Task<> Localization::Download()
{
    if (!ITranslationStore::Current)
        throw InvalidOperationException(QStringLiteral("There is no store of translations."));
    for (std::size_t i = 0; i < m_LocalizedTexts.size(); ++i) {
        const QString code = ISO_639_1(ELanguage(i));
        const auto downloaded =
            co_await ITranslationStore::Current->Load(QStringLiteral("localization/%1.csv").arg(code));
        // The server may be older or newer than this client, and lack some of its texts.
        const auto texts = BuiltInTexts(i);
        texts->Add(*downloaded);
        // Slots are filled one by one. If a later language throws, the earlier ones are already
        // replaced, and `LoadFallbacks` then overwrites them all.
        m_LocalizedTexts[i] = texts;
    }
}

void Localization::LoadFallbacks()
{
    for (std::size_t i = 0; i < m_LocalizedTexts.size(); ++i) m_LocalizedTexts[i] = BuiltInTexts(i);
}

bool Localization::CheckAvailability(ELanguage language) const
{
    return m_LocalizedTexts.at(std::size_t(language)) != nullptr;
}

QString Localization::GetText(const QString& id, const QString& fallback, ELanguage language) const
{
    const QString& otherwise = fallback.isEmpty() ? id : fallback;
    const auto& texts = m_LocalizedTexts.at(std::size_t(language));
    if (!texts) return id.isNull() ? QStringLiteral("") : otherwise;
    const QString text = texts->GetText(id);
    // Only a null text counts as missing. An empty one that isn't null is returned as it is.
    return text.isNull() ? otherwise : text;
}

QString Localization::GetText(const QString& id, const QString& fallback) const
{
    return GetText(id, fallback, m_CurrentLanguage);
}

}
