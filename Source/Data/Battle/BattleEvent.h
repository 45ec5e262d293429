#pragma once

#include "Rules/IEventPublisher.h"

namespace OlvexApp {

/// A change of the running battle on its way to the board. `BattleEngineEventRelay` publishes it on the event
/// hub. `Publish` then publishes the record in it: `EventHub<BattleEngine::CardDeployedEventData>`.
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

/// The event as JSON, to end a line of the log. Empty unless the settings ask for it, since it is long.
QString EventText(BattleEngine::IBattleEvent& event);

}
