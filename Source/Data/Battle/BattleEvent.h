#pragma once

#include "Rules/IEventPublisher.h"

namespace OlvexApp {

/// A change of the running battle on its way to the board. The engine's relay publishes it on the event hub;
/// `Publish` then hands the board the record itself: `EventHub<BattleEngine::CardDeployedEventData>`.
struct BattleEvent
{
    void Publish() const;

    std::shared_ptr<BattleEngine::IBattleEvent> EventData;
};

/// Brings the engine's events to the event hub.
class BattleEngineEventRelay : public BattleEngine::IEventPublisher
{
public:
    void PublishEvent(std::shared_ptr<BattleEngine::IBattleEvent> event) override;
};

/// Ends a line of the log with everything that the event carries, when the settings ask for it. It is a lot.
QString EventText(BattleEngine::IBattleEvent& event);

}
