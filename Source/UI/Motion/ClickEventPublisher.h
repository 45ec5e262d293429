#pragma once

#include "Component.h"
#include "PrimaryPointer.h"

namespace OlvexApp {

/// Emits `clicked` when the player has lifted the finger, anywhere on the screen. Nothing uses it yet.
class ClickEventPublisher : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

public:
signals:
    void clicked();

private:
    void OnUpdate() override
    {
        if (PrimaryPointer::WentUp()) emit clicked();
    }
};

}
