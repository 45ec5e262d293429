#pragma once

#include "Manager/UIManager.h"

namespace OlvexApp {

/// A child of every `Shade`. When the shade is destroyed, the scene lets the screen become bright again.
class ShadeLift : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnDestroyed() override
    {
        if (UIManager* const manager = UIManager::Instance()) emit manager->shadeLifted(Host()->height());
    }
};

}
