#pragma once

#include "Analytics/IAnalyticsClient.h"
#include "Component.h"

namespace OlvexApp {

/// The door to the analytics service. Reports go in from anywhere and at any time; what comes before the
/// service is ready waits for it. Reporting never disturbs the caller.
///
/// The component stands in the scene and starts the service.
class Analytics : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Behaviour::Behaviour;

    /// The service in use. Until one is set, none.
    static void SetClient(std::shared_ptr<IAnalyticsClient> client);

    static void Init();

    /// Names are paths of what the player does: "Menu:Album:Opened".
    static void DesignEvent(const QString& name);
    static void DesignEvent(const QString& name, float value);
    static void ErrorEvent(const QString& text);

    /// For what happens often: counted here, and sent as one event for each name.
    static void DesignEventBuffered(const QString& name);
    static void FlushBufferedEvents();

    /// Marks every event with the player's A/B test group and arena.
    static void SetSegment(int segment);
    static void SetArena(int arena);

    static void StartSession();
    static void EndSession();

protected:
    void OnStarted() override;
};

}
