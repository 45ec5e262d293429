#pragma once

#include <QString>

namespace OlvexApp {

/// The server's configuration, as far as Core reads it. The Data library loads it and sets `Current`.
class IRemoteConfig
{
public:
    static inline const IRemoteConfig* Current = nullptr;

    virtual ~IRemoteConfig() = default;
    virtual double GetFloat(const QString& key, double fallback) const = 0;
    virtual QString GetString(const QString& key, const QString& fallback = {}) const = 0;
};

}
