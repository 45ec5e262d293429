#include "Networking/RemoteConfig.h"

#include "EventHub.h"
#include "IRemoteConfig.h"
#include "JsonHelper.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Server.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

namespace {

/// Lets the Core library read the configuration.
class Configuration : public IRemoteConfig
{
public:
    double GetFloat(const QString& key, double fallback) const override
    {
        return RemoteConfig::GetFloat(key, float(fallback));
    }
    QString GetString(const QString& key, const QString& fallback) const override
    {
        return RemoteConfig::GetString(key, fallback);
    }
};

}

static RestAPI::Server::ConfigResp BuiltIn()
{
    return JsonHelper::DeserializeUTF8<RestAPI::Server::ConfigResp>(
        Assets::Read(GlobalData::Get().RemoteConfigFallback));
}

static Task<RestAPI::Server::ConfigResp> Fetch()
{
    try {
        const auto answer = RestAPI::Present(co_await RestAPI::Server::Config());
        co_return *answer;
    } catch (...) {
        Log::Warning("Failed to fetch remote config data, fallback to local configs.");
    }
    co_return BuiltIn();
}

Task<> RemoteConfig::Load()
{
    m_Configs = (co_await Fetch()).Items;
    static const Configuration current;
    IRemoteConfig::Current = &current;
    EventHub<RemoteConfigLoadedEvent>::Publish({});
}

int RemoteConfig::GetInt(const QString& key, int fallback)
{
    bool isNumber = false;
    const int value = GetString(key).toInt(&isNumber);
    return isNumber ? value : fallback;
}

float RemoteConfig::GetFloat(const QString& key, float fallback)
{
    bool isNumber = false;
    const float value = GetString(key).toFloat(&isNumber);
    return isNumber ? value : fallback;
}

QColor RemoteConfig::GetColor(const QString& key, const QColor& fallback)
{
    QString text = GetString(key).trimmed();
    // On the web the alpha comes last, in Qt first.
    if (text.startsWith('#') && text.size() == 9) text = '#' + text.right(2) + text.mid(1, 6);
    const QColor color = QColor::fromString(text);
    return color.isValid() ? color : fallback;
}

QString RemoteConfig::GetString(const QString& key, const QString& fallback)
{
    const auto found = m_Configs.find(key);
    return found == m_Configs.end() ? fallback : found->second;
}

QString RemoteConfig::GetLink(const QString& key)
{
    const QString* const builtIn = GlobalData::Get().Links.Find(key);
    return GetString(key, builtIn ? *builtIn : QString());
}

}
