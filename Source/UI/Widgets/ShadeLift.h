#pragma once

#include "Manager/UIManager.h"

namespace OlvexApp {

/// Stands in a `Shade` and tells the scene when it has gone.
class ShadeLift : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnDestroyed() override
    {
        if (UIManager* const manager = UIManager::Instance()) emit manager->shadeLifted();
    }
};

}
