#pragma once

#include "Contracts/EventData.h"

namespace BattleEngine {

/// Receives every event of a battle once. What an event causes in the engine's own listeners comes before it.
class IEventPublisher
{
public:
    virtual ~IEventPublisher() = default;
    virtual void PublishEvent(std::shared_ptr<IBattleEvent> event) = 0;
};

}
