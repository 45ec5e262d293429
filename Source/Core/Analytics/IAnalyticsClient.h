#pragma once

#include "Event.h"

#include <QString>

#include <functional>
#include <optional>

namespace OlvexApp {

/// The analytics service of a platform.
class IAnalyticsClient
{
public:
    enum class ETracking
    {
        NotDetermined,
        Restricted,
        Denied,
        Authorized
    };

    virtual ~IAnalyticsClient() = default;

    /// Whether the player must allow tracking before anything is sent.
    virtual bool NeedsTrackingAuthorization() const { return false; }
    /// The answer may come on any thread.
    virtual void RequestTrackingAuthorization(std::function<void(ETracking)> answer)
    {
        answer(ETracking::Authorized);
    }

    virtual bool IsInitialized() const = 0;
    virtual void Initialize() = 0;
    /// Raised with the outcome of `Initialize`.
    Event<bool> OnInitialized;

    virtual void StartSession() = 0;
    virtual void EndSession() = 0;
    virtual void SetBuild(const QString& name) = 0;
    virtual void NewDesignEvent(const QString& name, std::optional<float> value) = 0;
    virtual void NewErrorEvent(const QString& text) = 0;
    // Values that are sent with every later event: the player's test group, and their arena.
    virtual void SetCustomDimension01(const QString& value) = 0;
    virtual void SetCustomDimension02(const QString& value) = 0;
};

}
