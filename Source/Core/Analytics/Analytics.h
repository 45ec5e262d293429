#pragma once

#include "Analytics/IAnalyticsClient.h"
#include "Component.h"

namespace OlvexApp {

/// Reports events to the analytics service, from anywhere and at any time. Events that come before the
/// service is ready are sent later. Errors never reach the caller.
///
/// The scene contains one such component, which starts the service.
class Analytics : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Behaviour::Behaviour;

    /// Call it before `Init`. Without a client, all events are dropped.
    static void SetClient(std::shared_ptr<IAnalyticsClient> client);

    static void Init();

    /// Names are paths of what the player does: "Menu:Album:Opened".
    static void DesignEvent(const QString& name);
    static void DesignEvent(const QString& name, float value);
    static void ErrorEvent(const QString& text);

    /// For frequent events: counts them, until `FlushBufferedEvents` sends one event for each name.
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
