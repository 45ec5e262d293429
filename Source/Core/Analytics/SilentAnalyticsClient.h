/*
 * Stands in for a real service: it takes part in the start like one, but discards what it is
 * given.
 */
#pragma once

#include "Analytics/IAnalyticsClient.h"

namespace OlvexApp {

/// Used where there is no analytics service. Drops all events.
class SilentAnalyticsClient : public IAnalyticsClient
{
public:
    bool IsInitialized() const override { return m_IsInitialized; }
    void Initialize() override
    {
        // Set before the event is raised, because handlers such as those of `Analytics` ask
        // `IsInitialized` again and would otherwise put their values off once more.
        m_IsInitialized = true;
        OnInitialized.Raise(true);
    }
    void StartSession() override {}
    void EndSession() override {}
    void SetBuild(const QString&) override {}
    void NewDesignEvent(const QString&, std::optional<float>) override {}
    void NewErrorEvent(const QString&) override {}
    void SetCustomDimension01(const QString&) override {}
    void SetCustomDimension02(const QString&) override {}

private:
    bool m_IsInitialized = false;
};

}
