#pragma once

#include "Autoload.h"
#include "Mortal.h"
#include "Task.h"
#include "Texts/Translation.h"

#include <array>

namespace OlvexApp {

/// The built-in text files in `GlobalData::LocalizationFallback` must be in the same order.
enum class ELanguage
{
    Persian,
    Arabic,
    _Count
};

struct LanguageChanged
{
    ELanguage Language;
};

/// The texts of the game in all its languages.
class Localization : public Autoload<Localization>, public Mortal
{
public:
    static QString ISO_639_1(ELanguage language);
    static bool IsRTL(ELanguage language);

    void Init() override;

    ELanguage Language() const { return m_CurrentLanguage; }
    /// Only tests call it: players read Persian.
    void SetLanguage(ELanguage language);

    /// Loads all tables from the media server. What they lack comes from the built-in ones. If a table fails,
    /// loads only the built-in ones.
    Task<> LoadTranslations();

    /// True once the texts of this language are loaded.
    bool CheckAvailability(ELanguage language) const;

    /// Returns the text with this id. If there is none, returns the fallback, or the id itself if the
    /// fallback is empty.
    QString GetText(const QString& id, const QString& fallback, ELanguage language) const;
    QString GetText(const QString& id, const QString& fallback = {}) const;

private:
    Task<> Download();
    void LoadFallbacks();

    std::array<std::shared_ptr<const Translation>, std::size_t(ELanguage::_Count)> m_LocalizedTexts;
    ELanguage m_CurrentLanguage = ELanguage::Persian;
};

}
