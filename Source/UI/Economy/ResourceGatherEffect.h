#pragma once

#include "Economy/EconomyEnumerations.h"
#include "Economy/ResourceGatherObject.h"

namespace OlvexApp {

/// Lets the icons of rewards fly across the game, one after the other, each on its own curve. They are reused
/// until the effect is destroyed. When it is hidden, so are those in the air, but they still arrive.
class ResourceGatherEffect : public Component
{
    Q_OBJECT
    QML_ELEMENT

public:
    /// Positions are in scene coordinates. `onFirstItemCompleted` is called when the first icon arrives, and
    /// `animationsCompletedSignal` is set when the last one has finished. The task ends as soon as the last
    /// one has started.
    Task<> Spawn(QPointF source, QPointF target, EScoreElement type, int count,
                 Handler<> onFirstItemCompleted = {},
                 std::optional<TaskSource<>> animationsCompletedSignal = {});
    /// `typeTag` is the name of a page in `ResourceGatherIcon`.
    Task<> Spawn(QPointF source, QPointF target, QString typeTag, int count,
                 Handler<> onFirstItemCompleted = {},
                 std::optional<TaskSource<>> animationsCompletedSignal = {});

protected:
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    ResourceGatherObject* Take();

    std::vector<ResourceGatherObject*> m_Pool;
};

}
