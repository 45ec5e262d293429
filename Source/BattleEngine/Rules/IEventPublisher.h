#pragma once

#include "Contracts/EventData.h"

namespace BattleEngine {

/// Receives every event of a battle once, in the order of publication.
class IEventPublisher
{
public:
    virtual ~IEventPublisher() = default;
    virtual void PublishEvent(std::shared_ptr<IBattleEvent> event) = 0;
};

}
