#pragma once

#include "Economy/EconomyEnumerations.h"
#include "Economy/ResourceGatherObject.h"

namespace OlvexApp {

/// Lets gained icons fly across the game, one after the other, each on its own bow. They are made once and
/// used again, until the effect ends; those in the air still arrive.
class ResourceGatherEffect : public Component
{
    Q_OBJECT
    QML_ELEMENT

public:
    /// Places are those of the scene. The callback hears the icon that set out first arrive, the signal the
    /// one that set out last finish. The task ends when the last one has set out.
    Task<> Spawn(QPointF source, QPointF target, EScoreElement type, int count,
                 Handler<> onFirstItemCompleted = {},
                 std::optional<TaskSource<>> animationsCompletedSignal = {});
    /// With the name of the icons' page.
    Task<> Spawn(QPointF source, QPointF target, QString typeTag, int count,
                 Handler<> onFirstItemCompleted = {},
                 std::optional<TaskSource<>> animationsCompletedSignal = {});

protected:
    void OnDestroyed() override;

private:
    ResourceGatherObject* Take();

    std::vector<ResourceGatherObject*> m_Pool;
};

}
