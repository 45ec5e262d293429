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
            throw;
        } catch (...) {
            Log::Warning(QStringLiteral("Failed to download translation files, using fallback file\n") +
                         Log::CurrentExceptionText());
        }
    }
    LoadFallbacks();
}

Task<> Localization::Download()
{
    if (!ITranslationStore::Current)
        throw InvalidOperationException(QStringLiteral("There is no store of translations."));
    for (std::size_t i = 0; i < m_LocalizedTexts.size(); ++i) {
        const QString code = ISO_639_1(ELanguage(i));
        m_LocalizedTexts[i] =
            co_await ITranslationStore::Current->Load(QStringLiteral("localization/%1.csv").arg(code));
    }
}

void Localization::LoadFallbacks()
{
    const auto& files = GlobalData::Get().LocalizationFallback;
    for (std::size_t i = 0; i < m_LocalizedTexts.size(); ++i)
        m_LocalizedTexts[i] = std::make_shared<Translation>(CsvToDictionary(Assets::Read(files.at(i))));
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
    return text.isNull() ? otherwise : text;
}

QString Localization::GetText(const QString& id, const QString& fallback) const
{
    return GetText(id, fallback, m_CurrentLanguage);
}

}
