#pragma once

#include "Task.h"

#include <QColor>
#include <QString>

#include <map>

namespace OlvexApp {

struct RemoteConfigLoadedEvent
{};

/// Settings that the server can change without a new version of the client. They are texts by key. Each
/// caller passes a fallback for a value that is missing or invalid.
class RemoteConfig
{
public:
    /// Replaces all values, by the built-in ones when the server has none, and publishes
    /// `RemoteConfigLoadedEvent`.
    static Task<> Load();
    static bool IsLoaded() { return !m_Configs.empty(); }
    /// Forgets all values. Only tests call it.
    static void Clear() { m_Configs.clear(); }

    static int GetInt(const QString& key, int fallback);
    static float GetFloat(const QString& key, float fallback);
    /// "#RGB", "#RRGGBB", "#RRGGBBAA" or the name of a web colour.
    static QColor GetColor(const QString& key, const QColor& fallback);
    /// A value may be empty.
    static QString GetString(const QString& key, const QString& fallback = {});
    /// The address of a page outside the game. Falls back to the one in `GlobalData::Links`.
    static QString GetLink(const QString& key);

    /// Features that the server turns on and off.
    struct FeatureFlag
    {
        static bool IsShopEnabled() { return GetInt("feature.shop", 1) == 1; }
        static bool IsDraftEnabled() { return GetInt("feature.draft", 0) == 1; }
        /// Offers lead to the shop.
        static bool IsOfferEnabled() { return IsShopEnabled() && GetInt("feature.offer", 0) == 1; }
        static bool IsOlvexShowEnabled() { return GetInt("feature.olvexshow", 0) == 1; }
        static bool IsLotteryEnabled() { return GetInt("feature.lottery", 0) == 1; }
        static bool IsPromotionEnabled() { return GetInt("feature.promotion", 0) == 1; }
    };

private:
    static inline std::map<QString, QString> m_Configs;
};

}
